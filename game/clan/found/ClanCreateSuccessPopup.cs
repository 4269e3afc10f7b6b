using System.Collections;

namespace TeeSurge;

/// <summary>The player has a clan from now on: its emblem, its name, and a cheer. It goes by itself.</summary>
public sealed class ClanCreateSuccessPopup : BasePopup
{
    /// <summary>Seconds until a tap closes it, and from then on until it closes by itself.</summary>
    public float duration = 3, afterDuration = 1;
    public ClanEmblemIcon vEmblem = null!;
    public NationFlag vFlag = null!;
    public Text vName = null!, title = null!, description = null!;

    public bool aIsWaitAnim { get; set; }

    public void Init(ClanInfoData clan, string titleKey, string descriptionKey)
    {
        vEmblem.Init(clan.aEmblemValues);
        vFlag.SetFlag(clan.aNationIconName);
        (vName.Value, title.Value, description.Value) = (clan.aClanName, Words.Of(titleKey), Words.Of(descriptionKey));
        ActivePopup();
        Sounds.Play("CLAN_create_efx");
        StopAll();
        Run(Present());
    }

    IEnumerator Present()
    {
        aIsWaitAnim = true;
        yield return Wait.Seconds(duration);
        aIsWaitAnim = false;
        yield return Wait.Seconds(afterDuration);
        OnClickOK();
    }

    public override void OnClickOK()
    {
        if (!aIsWaitAnim) base.OnClickOK();
    }

    public override void OnClickClose() => OnClickOK();

    public void Sample() => Init(ClanScreens.Clan(1), "Clan_Create_Congratulation", "Clan_Create_Msg");
}
