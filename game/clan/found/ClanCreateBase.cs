using System.Collections;

namespace TeeSurge;

/// <summary>Edits one thing that a founder chooses: as a page of the wizard, or as a popup of its own.</summary>
public abstract class ClanCreateBase : BasePopup
{
    Action<ClanDraft>? mChanged;
    Action? mSubmit;

    public ClanDraft? aDraft { get; private set; }

    /// <param name="changed">Hears of each change while the editor is open.</param>
    /// <param name="submit">What the enter key does.</param>
    public void Init(ClanDraft draft, Action<ClanDraft>? changed, Action? submit)
    {
        (mChanged, mSubmit) = (null, submit);
        aDraft = draft;
        ShowValue(draft);
        mChanged = changed;
    }

    /// <summary>As a popup. Closing it by the cross changes nothing.</summary>
    public void Edit(ClanDraft draft, Action<ClanDraft> chosen)
    {
        Init(draft, null, () => Run(Check(() =>
        {
            OnClickClose();
            chosen(aDraft!);
        })));
        ActivePopup();
    }

    public void OnClickPopupButton() => mSubmit?.Invoke();

    protected abstract void ShowValue(ClanDraft draft);

    protected void Change(ClanDraft draft)
    {
        aDraft = draft;
        mChanged?.Invoke(draft);
    }

    /// <summary>Goes on only with a value that is allowed; otherwise the editor says what is wrong with it.</summary>
    public virtual IEnumerator Check(Action good)
    {
        good();
        yield break;
    }
}
