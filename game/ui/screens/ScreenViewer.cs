/*
 * Runs in one of two ways, chosen in WhenStarted by whether aPictures is set. Without it, Choose
 * fills the rows of subjects and screens, Open shows one screen at a time, and EachFrame handles
 * the keys and returns to the list. With it, the coroutine TakePictures shows the screens in turn,
 * saves a picture of each per language and quits. Both ways go through Show and Close, which keep
 * mShown as the one screen in vHolder or the world.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>
/// Lists all screens by subject and opens each with sample data: left and right go through them, backspace leads back to the list.
/// </summary>
public sealed class ScreenViewer : Component
{
    /// <summary>Where to save a picture of each screen instead of listing them, and of which subject.</summary>
    public static string? aPictures, aSubject;

    public Node vList = null!, vSubject = null!, vScreen = null!, vHolder = null!, vGround = null!, vBack = null!;
    public Text vName = null!;
    Node? mShown;
    ScreenList mSubject = ScreenList.All[0];
    int mIndex;

    protected override void WhenStarted()
    {
        if (aPictures != null)
        {
            Run(TakePictures(aPictures));
            return;
        }
        Samples.HolePictures();
        Choose(mSubject);
        Back();
    }

    void Choose(ScreenList chosen)
    {
        mSubject = chosen;
        // The rows are filled again on each choice, because the chosen subject's row gets a
        // different sprite.
        Rows.Fill(vSubject, ScreenList.All, (row, list) =>
        {
            Label(row, list.Subject, () => Choose(list));
            row.Get<Image>()!.Sprite = Assets.Load<Sprite>(list == chosen ? "row_own" : "row");
        });
        Rows.Fill(vScreen, chosen.Screens.Index(), (row, screen) => Label(row, screen.Item.Name, () => Open(screen.Index)));
    }

    static void Label(Node row, string text, Action click)
    {
        row.Name = text;
        row.GetBelow<Text>()!.Value = text;
        var clicked = row.Get<BaseButton>()!.onClickEvent;
        // Rows may be filled more than once; without clearing, a click would also run the actions
        // of earlier fillings.
        clicked.Clear();
        clicked.Add(click);
    }

    void Open(int index)
    {
        Close();
        // Wraps at both ends: with 4 screens, -1 becomes 3 and 4 becomes 0. It also brings an
        // index left from a longer subject into range, but the subject needs at least one screen.
        mIndex = (index + mSubject.Screens.Count) % mSubject.Screens.Count;
        vName.Value = $"{mSubject.Subject}: {mSubject.Screens[mIndex].Name}";
        (vList.Active, vBack.Active) = (false, true);
        Show(mSubject.Screens[mIndex]);
    }

    void Show(ScreenEntry entry)
    {
        vGround.Active = !entry.HasWorld;
        mShown = entry.Open(vHolder);
    }

    void Close()
    {
        // A message box is tracked by UIPopupComm and not by mShown, so it has to be removed
        // separately.
        if (UIPopupComm.aOpenBox is { } box && box) DestroyNow(box.Node);
        if (mShown) DestroyNow(mShown);
        mShown = null;
        vGround.Active = true;
    }

    /// <summary>To the list.</summary>
    public void Back()
    {
        Close();
        (vList.Active, vBack.Active) = (true, false);
    }

    protected override void EachFrame()
    {
        if (aPictures != null) return;
        if (Input.Down(Key.Right)) Open(mIndex + 1);
        if (Input.Down(Key.Left)) Open(mIndex - 1);
        // A screen that closed itself, or whose layout couldn't be created, also leads back,
        // unless a message box is still open.
        if (!vList.Active && (Input.Down(Key.Backspace) || !ScreenEntry.IsOpen(mShown) && !UIPopupComm.aOpenBox)) Back();
    }

    IEnumerator TakePictures(string folder)
    {
        Preferences.KeepInMemory(); // the player's language stays
        Samples.HolePictures();
        vList.Active = false;
        var lists = ScreenList.All.Where(l => aSubject == null || l.Subject.Equals(aSubject, StringComparison.OrdinalIgnoreCase)).ToArray();
        // With no matching subject the loops below do nothing and the program quits after this
        // message.
        if (lists.Length == 0) Log.Error($"There is no subject {aSubject}, only {string.Join(", ", ScreenList.All.Select(l => l.Subject))}");
        foreach (var language in (LocalizingLanguage[])[LocalizingLanguage.English, LocalizingLanguage.Korean])
        {
            LocalizingTable.get.SetLanguage(language);
            LocalizingTable.get.Reload();
            foreach (var list in lists)
            {
                foreach (var entry in list.Screens)
                {
                    try
                    {
                        Show(entry);
                    }
                    catch (Exception e)
                    {
                        Log.Error($"{list.Subject}, {entry.Name}", e); // the others are wanted all the same
                    }
                    while (CourseView.IsBuilding || ImageDownloader.instance.aIsLoading) yield return null;
                    // The waiting time needs no drawing; one frame is drawn afterwards, and the
                    // picture is taken at its end.
                    Host.DrawsFrames = false;
                    yield return Wait.Seconds(entry.Time);
                    Host.DrawsFrames = true;
                    yield return null;
                    yield return Wait.FrameEnd;
                    Host.SavePicture(Path.Combine(folder, list.Subject, $"{entry.Name} {language}.png"));
                    Close();
                }
            }
        }
        Host.Quit();
    }
}
