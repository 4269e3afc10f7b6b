namespace TeeSurge.Server;

/// <summary>The server's rules for one subject.</summary>
public abstract class Area
{
    protected World World { get; private set; } = null!;
    protected Grants Grants => World.Grants;
    protected DateTime Now => World.Now;

    internal void Join(World world)
    {
        World = world;
        Register();
    }

    /// <summary>
    /// Whether a day that was kept is still running. One ahead counts too, so that nothing comes twice when the clock
    /// is set back over midnight; one that lies farther ahead comes from a wrong clock.
    /// </summary>
    protected bool IsToday(DateTime kept) => IsToday(kept, Now);
    protected static bool IsToday(DateTime kept, DateTime now) => (kept.Date - now.Date).Days is 0 or 1;

    /// <summary>It was kept while the clock ran ahead, and nothing may wait until then.</summary>
    protected bool IsAhead(DateTime kept) => kept > Now.AddDays(1);

    /// <summary>The same on the player's own clock, for what the game counts to his midnight.</summary>
    protected bool IsTodayFor(Player me, DateTime kept) =>
        kept != default && IsToday(kept.AddMinutes(me.Info.aTimeZoneOffset), Now.AddMinutes(me.Info.aTimeZoneOffset));

    public abstract void Register();

    /// <summary>Gives a new player what he starts with.</summary>
    public virtual void NewPlayer(Player me) { }
    public virtual void Login(Player me, LoginServerData to) { }
    public virtual void Lobby(Player me, HttpPacketLobbyInfo to) { }

    /// <summary>After a match, before the result is written.</summary>
    public virtual void MatchEnded(Player me, MatchReport report) { }

    /// <summary>Hands out what was paid in the store: goods by way of <see cref="Grants.Give(Player, Grants.Given, IEnumerable{RewardData})"/>, all else at once. Says false for products of others.</summary>
    /// <param name="payload">What the game sent with the purchase. The product decides; this only tells apart rows that share one.</param>
    public virtual bool Deliver(Player me, string product, string payload, Grants.Given given) => false;

    protected void On<T>(Action<Player, T> action) => World.Handlers.Add(action);
    /// <summary>For what changes nobody, which saves comparing.</summary>
    protected void Reads<T>(Action<Player, T> action) => World.Handlers.AddReading(action);
    protected void OnOpen<T>(Action<T> action) => World.Handlers.AddOpen(action);

    /// <summary>Puts what was given into a reply.</summary>
    protected static void Fill(HttpPacketReward to, Player me, Grants.Given given)
    {
        (to.vRewardList, to.vFinalAfterReward, to.vQuestDaily) = (given.Rewards, given.Final, me.QuestDay);
        if (given.Pass.aSurgePassAchieve is not { } pass) return;
        (to.vSurgePassAchieve, to.vAddTierPoint, to.vAddBonusPoint) = (pass, given.Pass.aAddTierPoint, given.Pass.aAddBonusPoint);
        (to.vAddEventPoint, to.vAddHiddenPoint) = (given.Pass.aAddEventPoint, given.Pass.aAddHiddenPoint);
    }

    /// <summary>A list that has nothing in it is a good answer, so its screen opens. Never for what carries a balance.</summary>
    protected void Nothing<T>() => Reads<T>((_, _) => { });
}
