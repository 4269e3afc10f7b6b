using System.Collections;

namespace TeeSurge;

/// <summary>A badge on what also brings the clan something. Its bubble tells what: at a tap, and at first, until the goods have come into the middle.</summary>
public sealed class ClanBonusTooltip : Component
{
    const float cDuration = 5, cShort = 3, cMiddle = 0.3f;

    public NoTouchTooltip vTooltip = null!;
    public BaseButton vButton = null!;
    public Node vBlindObj = null!;
    /// <summary>On a page where nothing scrolls past: the first bubble closes after a moment, and comes only once.</summary>
    public bool vStands;

    bool mHasShown;
    Vector2 mLast;

    /// <summary>Hides itself without a clan, and on goods that bring it nothing.</summary>
    public void Init(Deal? deal) => Tell(deal?.ClanBonus?.GetTooltipRewardText(GameUserData.main.aMaxTour) is { Length: > 0 } text ? text : null);

    /// <summary>Begins with an open bubble, which closes when the player has come across it.</summary>
    /// <param name="text">None for what brings the clan nothing.</param>
    public void Tell(string? text)
    {
        StopAll();
        Node.Active = text != null && GameUserData.main.aIsInClan;
        mHasShown &= vStands;
        SetBlind(false);
        if (text != null && vTooltip.vText) vTooltip.vText.Value = text;
        vTooltip.Node.Active = Node.Active && !mHasShown;
    }

    /// <summary>Pale and silent on goods that can't be bought now.</summary>
    public void SetBlind(bool pOn)
    {
        vBlindObj.Active = pOn;
        vButton.vIsEnable = !pOn;
        if (pOn) vTooltip.Node.Active = false;
    }

    protected override void EachFrame()
    {
        if (mHasShown || vBlindObj.Active || Input.Touches.Count > 0 || !vStands && !IsPassing()) return;
        mHasShown = true;
        Open(cShort);
    }

    /// <summary>Whether the goods are being scrolled through the middle.</summary>
    bool IsPassing()
    {
        if (FrontPopupMgr.aLayer is not { Rect: { } screen } layer || Canvas.ToLocal(layer, Canvas.ToScreen(Node, default)) is not { } place) return false;
        var moved = place != mLast && mLast != default;
        mLast = place;
        return moved && MathF.Abs(place.X) <= screen.Whole.X / 2 && MathF.Abs(place.Y) <= screen.Whole.Y * cMiddle;
    }

    public void OnClickTooltip()
    {
        if (vTooltip.Node.Active) Close();
        else Open(cDuration);
    }

    void Open(float seconds)
    {
        StopAll();
        vTooltip.ShowTooltip();
        Run(Wait());

        IEnumerator Wait()
        {
            yield return Engine.Wait.Seconds(seconds);
            Close();
        }
    }

    void Close()
    {
        StopAll();
        vTooltip.HideTooltip();
    }
}
