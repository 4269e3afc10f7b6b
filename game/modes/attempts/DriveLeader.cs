namespace TeeSurge;

/// <summary>The golfer to beat in the season of the long drive, with what the first place brings.</summary>
public sealed class DriveLeader : Component
{
    public Text vName = null!, vYards = null!;
    public CommonUserSlot vFace = null!;
    public BagPicture vBag = null!;

    /// <summary>Hidden while nobody has played.</summary>
    public void Init(LDRankerProfile? pLeader, LongDriverRewardRankSpec? pRewards)
    {
        Node.Active = pLeader != null;
        if (pLeader == null) return;
        vName.Value = Words.Of("BE_LongDriver_Leads", pLeader.aNickname ?? "");
        vYards.Value = Words.Of("DistanceYard", UILongDriverStart.Yards(pLeader.aScore));
        vFace.Init(pLeader);
        vBag.Init(pRewards?.aItemBox.ElementAtOrDefault(0) ?? 0);
    }
}
