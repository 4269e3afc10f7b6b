/*
 * Editors for the clan's name and introduction, typed into one field. ShowValue loads the draft's
 * text, and OnValueChange updates the length, clears the old verdict and passes new text on as a
 * changed draft. Subclasses say which field of the draft is meant, how long it may be and what
 * Check demands. Enter leads to Check by way of the submit action, and a refusal is told through
 * Say, which puts the cursor back into the field.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>An editor with a line to type, its length, and a word about it.</summary>
public abstract class ClanCreateText : ClanCreateBase
{
    static readonly Color sGood = new ByteColor(58, 154, 42, 255), sBad = new ByteColor(216, 53, 44, 255);

    const float cFocusDelay = 0.3f;

    public InputField vInput = null!;
    public Text vLength = null!, vResult = null!;
    /// <summary>How others will see it.</summary>
    [Optional] public ClanRow? vRow;

    /// <summary>Not a page of the wizard.</summary>
    bool mIsPopup;

    protected abstract int aLongest { get; }
    /// <summary>
    /// With must write the field that TextOf reads; OnValueChange compares the two to tell whether
    /// anything changed.
    /// </summary>
    protected abstract string TextOf(ClanDraft draft);
    protected abstract ClanDraft With(ClanDraft draft, string text);

    protected override void ShowValue(ClanDraft draft)
    {
        foreach (var table in TableBuilder.GetForbiddenSceneTable()) TableBuilder.BuildGolfTable(table);
        vInput.Limit = aLongest;
        vInput.Value = TextOf(draft);
        // Brings length, verdict and preview row in line with the text just loaded.
        OnValueChange();
    }

    public override void ActivePopup()
    {
        base.ActivePopup();
        // Edit opens the editor through here, while the wizard only calls Init, so on its pages
        // this stays false.
        mIsPopup = true;
        Run(Focus());
    }

    /// <summary>One can type at once.</summary>
    public IEnumerator Focus()
    {
        yield return Wait.Seconds(cFocusDelay);
        vInput.Focus();
    }

    public void OnValueChange()
    {
        vLength.Value = $"{vInput.Value.Length}/{aLongest}";
        // A verdict belongs to the text it was given for, so it goes as soon as the text is set or
        // changed.
        vResult.Value = "";
        if (aDraft is not { } draft) return;
        // Loading the draft's own text is no change and isn't reported.
        if (TextOf(draft) != vInput.Value) Change(With(draft, vInput.Value));
        if (!vRow) return;
        // Shows 0 places if the table has no entry for the division.
        var places = ClanLeagueSpecTable.get.GetSpec((int)eClanDivision.DIVISION_1)?.aMaxClanMember ?? 0;
        vRow.Init(new(new()
        {
            aName = vInput.Value, aEmblem01 = 1, aEmblem02 = 1, aEmblem03 = 7, aEmblem04 = 1, aNation = draft.aNation, aMemNo = 1, aMemMax = places,
        }), 1, 0L, true);
    }

    /// <summary>Enter goes on, and the back key closes a popup; whoever taps beside the field only ends the typing.</summary>
    public void OnEnded()
    {
        if (mIsPopup && Input.UpInField(Key.Escape) && !GameLock.GetInstance().aIsLock) OnClickClose();
        else if (vInput.Submitted) OnClickPopupButton();
    }

    /// <summary>What is wrong can be mended at once.</summary>
    protected void Say(string key, bool good, string word = "")
    {
        (vResult.Value, vResult.Color) = (Words.Of(key, word), good ? sGood : sBad);
        if (!good) Run(Focus());
    }
}

/// <summary>The clan's name. The server says whether it is free.</summary>
public sealed class ClanCreateName : ClanCreateText
{
    protected override int aLongest => ClanRules.cLongestName;
    protected override string TextOf(ClanDraft draft) => draft.aName;
    protected override ClanDraft With(ClanDraft draft, string text) => draft with { aName = text };

    /// <summary>
    /// Faults that can be found here are told without asking the server. Otherwise good runs only
    /// after the server has answered that the name is free.
    /// </summary>
    public override IEnumerator Check(Action good)
    {
        // Kept because the player can go on typing while the server is asked.
        var name = vInput.Value;
        if (ClanRules.NameFault(name, out var word) is { } fault)
        {
            Say(fault, false, word);
            yield break;
        }
        using var ask = this.Ask(server => server.RequestCheckClanName(name));
        yield return ask;
        ask.Dispose();
        // Drops an answer to a text that has changed since: if "Owl" was asked and "Owls" now
        // stands there, nothing is said and the page stays.
        if (ask.aReply is not { } reply || vInput.Value != name) yield break;
        Say(reply.vClanExist ? "Clan_Create_Name_Rule_Duplication" : "Clan_Create_Name_Rule_Change", !reply.vClanExist);
        if (!reply.vClanExist) good();
    }
}

/// <summary>What golfers read before they join.</summary>
public sealed class ClanCreateIntroduce : ClanCreateText
{
    protected override int aLongest => ClanRules.cLongestIntroduction;
    protected override string TextOf(ClanDraft draft) => draft.aIntroduce;
    protected override ClanDraft With(ClanDraft draft, string text) => draft with { aIntroduce = text };

    /// <summary>
    /// Decides at once, without the server.
    /// </summary>
    public override IEnumerator Check(Action good)
    {
        if (ClanRules.IntroductionFault(vInput.Value, out var word) is { } fault) Say(fault, false, word);
        else good();
        // With no other yield in the method, this makes it an iterator, as the return type needs.
        yield break;
    }
}
