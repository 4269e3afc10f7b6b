/*
 * Runs the checks between the start of the game and its loading. StartMaintenance starts Gate,
 * which waits for a local server, downloads and reads maintenance.txt, asks whether the device is
 * a tester's, shows a running maintenance and compares versions, in that order, since each step
 * uses what the earlier ones stored. The callback runs at the end of that path; the other ends
 * show a box for trying again, updating or quitting, or quit at once. The texts come from
 * vNoticeCSV and also serve LaunchBox through Find, as they need no download.
 */
using System.Collections;
using System.Globalization;
using static TeeSurge.NoticeColumns;

namespace TeeSurge;

/// <summary>Decides, before anything is loaded, whether this version may start, and has the texts for that.</summary>
public sealed partial class MaintenanceChecker : SingletonMono<MaintenanceChecker>
{
    public enum eMaintenanceErrType { None, DownloadFailed, NotFoundIsAppReviewLine }
    public enum eCheckAppVersionType { None, NeedForceUpdate, EarlyBuild }

    const string cFile = "maintenance.txt";
    const string cTime = "yyyy-MM-ddTHH:mm:ss";
    /// <summary>
    /// Line indexes counted from 0: the notices begin on the fifth line, the review flag is on the
    /// twenty-first.
    /// </summary>
    const int cFirstNotice = 4, cReviewLine = 20;
    /// <summary>Seconds for all tries together.</summary>
    const double cTimeout = 10;

    /// <summary>
    /// Smaller differences count as none, because the Date header has whole seconds and the answer
    /// takes time to arrive.
    /// </summary>
    static readonly TimeSpan sClockTolerance = TimeSpan.FromMinutes(1);

    [Optional] public TextAsset? vNoticeCSV;

    /// <summary>
    /// Key, then language, then text.
    /// </summary>
    readonly Dictionary<string, Dictionary<LocalizingLanguage, string>> mLocalizingText = [];
    string mCDNUrl = "";
    TimeSpan mClockError;

    /// <summary>The version that is in the stores.</summary>
    public string aAppVersionStr { get; internal set; } = "";
    public string aMinAppVersionStr { get; internal set; } = "";
    /// <summary>Of the content.</summary>
    public string aBundleVersionStr { get; private set; } = "";
    public int aAdmobFlag { get; private set; }
    /// <summary>In UTC.</summary>
    public DateTime aStartTime { get; private set; }
    public DateTime aEndTime { get; private set; }
    public List<string> aNoticeList { get; private set; } = [];
    public eMaintenanceErrType maintenanceErrType { get; private set; }
    public eCheckAppVersionType checkAppVersionType { get; private set; }
    public bool IsAppReview { get; private set; }
    public bool IsTester { get; private set; }

    public static string aVersionText => Instance is { } checker && checker ? checker.aBundleVersionStr : "";
    /// <summary>By the content server's clock: the device's may be wrong by days.</summary>
    DateTime Now => TimeUtil.UtcNow + mClockError;
    static GameNetworkManager? Network => GameNetworkManager.sMain;
    static bool IsLiveServer => Network is { vConnectionServer: ConnectionServer.Live };

    protected override void WhenCreated()
    {
        // A second instance removes itself and leaves the first one with its values.
        if (Instance is { } other && !ReferenceEquals(other, this))
        {
            Destroy(Node);
            return;
        }
        Instance = this;
        Node.Keep(Node);
        LoadNoticeCSV();
    }

    /// <summary>The callback runs only when the game may go on; otherwise a box with the way out stays.</summary>
    public void StartMaintenance(string pCDNUrl, Action pCallback)
    {
        LoadNoticeCSV();
        mCDNUrl = pCDNUrl;
        Run(Gate(pCallback));
    }

    /// <summary>
    /// Runs at creation and again at each StartMaintenance; a key that is already there is
    /// overwritten, so repeating it adds nothing twice.
    /// </summary>
    void LoadNoticeCSV()
    {
        if (!vNoticeCSV)
        {
            Logger.LogError("vNoticeCSV is null " + Name);
            return;
        }
        var rows = Csv.Document.Load(vNoticeCSV.Value).Rows;
        var columns = rows[0].Cells.Select(c => c.Text).ToList();
        // The first row names the columns. Rows with fewer cells are skipped, as the lookup by
        // column index would fail on them.
        foreach (var row in rows.Skip(1))
        {
            if (row.Cells.Count < columns.Count) continue;
            // Languages without a column are left out. A backslash followed by n in the table
            // becomes a line break.
            mLocalizingText[row.Cells[columns.IndexOf(cKey)].Text] = cLanguageColNames.Where(l => columns.Contains(l.Value)).ToDictionary(l => l.Key, l => row.Cells[columns.IndexOf(l.Value)].Text.Replace("\\n", "\n"));
        }
    }

    /// <summary>
    /// A missing key, a missing language and an empty text all give back the key itself. Find
    /// relies on that to recognise a text that isn't there.
    /// </summary>
    public string GetLocalizingText(string pKey) =>
        mLocalizingText.TryGetValue(pKey, out var texts) && texts.TryGetValue(LocalizingTable.GetPrefLocalizingLanguage(), out var text) && text != "" ? text : pKey;

    /// <summary>A text that ships with the game, if it has that key.</summary>
    public static string? Find(string pKey) => Instance is { } checker && checker && checker.GetLocalizingText(pKey) is var text && text != pKey ? text : null;

    /// <summary>A version of three numbers as one; 0 for any other form.</summary>
    public static int GetVersion(string strVersion)
    {
        if (strVersion.Split('.') is not { Length: 3 } parts) return 0;
        var sum = 0;
        // Each part takes two decimal places: "1.2.3" gives 10203. The order holds while the
        // second and third parts stay below 100. A part that is no number throws.
        foreach (var part in parts) sum = sum * 100 + int.Parse(part, CultureInfo.InvariantCulture);
        return sum;
    }

    IEnumerator Gate(Action pCallback)
    {
        // The server that the game brings along may still be starting.
        while (GameNetworkManager.ServerStart is { IsCompleted: false }) yield return null;
        // Read after the wait, because the address of a local server is to be taken once its start
        // is over.
        if (GameNetworkManager.ServerStart != null && GameNetworkManager.main is { } network) mCDNUrl = network.aCDNUrl;
        yield return Download();
        // The callback isn't run here; the way on is TryAgain, which goes through the whole gate
        // anew.
        if (maintenanceErrType != eMaintenanceErrType.None)
        {
            // The server that the game brings along can't start without room for its data.
            if (PackCache.WhyUnsaved is { } reason) LaunchBox.Ask(reason, TryAgain);
            else LaunchBox.AskOrQuit(maintenanceErrType == eMaintenanceErrType.NotFoundIsAppReviewLine ? GetLocalizingText(cNoReviewLine)
                : $"{GetLocalizingText("Server_ErrorMsg_NoConnServer")} [SM:{maintenanceErrType}]", LaunchBox.Text("Common_Restart_Button", "Restart"), TryAgain);
            yield break;
        }
        // Has to come before the maintenance check, which lets testers through.
        yield return CheckTester();
        if (aStartTime <= Now && Now <= aEndTime)
        {
            yield return ShowMaintenance();
            // Closing the box lets testers, and everybody on a server other than the live one, go
            // on to the version check.
            if (!IsTester && IsLiveServer)
            {
                LaunchBox.Quit();
                yield break;
            }
        }
        // CheckAppVersion must run first, as it sets the type that the other conditions read. An
        // early build passes for testers alone.
        if (CheckAppVersion() || checkAppVersionType == eCheckAppVersionType.EarlyBuild && IsTester) pCallback();
        else if (checkAppVersionType == eCheckAppVersionType.EarlyBuild) LaunchBox.End(Notice());
        else FrontPopupMgr.ShowPopupForceUpdate(GetLocalizingText("Common_Notice"), GetLocalizingText("Server_ErrorMsg_NewVersion"), GetLocalizingText("NewUpdate_Msg01"), GetLocalizingText("NewUpdate_Msg02"));

        void TryAgain()
        {
            // Set before the new Gate, which then waits for this start; it stays null when there
            // is no local server to start.
            GameNetworkManager.ServerStart = GameNetworkManager.StartServerAgain?.Invoke();
            Run(Gate(pCallback));
        }
    }

    string Notice()
    {
        var index = (int)LocalizingTable.GetPrefLocalizingLanguage();
        // The language's number picks the line, and the first notice stands in when there are too
        // few. The list isn't empty here: Read succeeds with at least 21 lines, which leaves 17
        // after the first four.
        return aNoticeList[index < aNoticeList.Count ? index : 0];
    }

    IEnumerator Download()
    {
        using var request = CurlWebRequest.Get(mCDNUrl + cFile);
        var end = Clock.RealNow + cTimeout;
        // Polled instead of awaited, so that a silent server holds the start up for 10 seconds at
        // most.
        request.SendWebRequest();
        while (!request.isDone && Clock.RealNow < end) yield return null;
        var isDated = DateTime.TryParse(request.GetResponseHeader("Date"), CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out var date);
        // Server time minus device time. A device three days behind gets plus three days; one that
        // is 20 seconds off gets zero, as does an answer without a readable date.
        mClockError = isDated && date - TimeUtil.UtcNow is var error && error.Duration() > sClockTolerance ? error : default;
        maintenanceErrType = request.isGood ? Read(request.Text) : eMaintenanceErrType.DownloadFailed;
        if (maintenanceErrType != eMaintenanceErrType.None) Logger.LogError($"{mCDNUrl}{cFile}: {maintenanceErrType}, {request.error ?? request.status.ToString(CultureInfo.InvariantCulture)}");
    }

    /// <summary>Takes the values of the file, or tells what is wrong with it.</summary>
    internal eMaintenanceErrType Read(string pText)
    {
        var lines = pText.Split('\n');
        string Line(int i) => lines[i].Replace("\r", "");
        try
        {
            var versions = lines[0].Split(',');
            aAppVersionStr = versions[0];
            // With fewer than three values the store version is also the least one, so every older
            // version has to update.
            aMinAppVersionStr = versions.Length >= 3 ? versions[2] : versions[0];
            // The results are dropped: a malformed number must throw here, inside the try, and not
            // later in CheckAppVersion.
            GetVersion(aAppVersionStr);
            GetVersion(aMinAppVersionStr);
            aBundleVersionStr = lines[1];
            var window = Line(2).Split(',');
            aStartTime = DateTime.ParseExact(window[0], cTime, CultureInfo.InvariantCulture);
            aEndTime = DateTime.ParseExact(window[1], cTime, CultureInfo.InvariantCulture);
            aAdmobFlag = int.Parse(Line(3), CultureInfo.InvariantCulture);
        }
        catch (Exception e) when (e is FormatException or IndexOutOfRangeException or OverflowException)
        {
            // An unreadable file counts as a failed download, so the player is offered another
            // try. Values read before the bad line stay set.
            return eMaintenanceErrType.DownloadFailed;
        }
        aNoticeList = [.. lines.Skip(cFirstNotice).Select(l => l.Replace("\\n", "\n"))];
        // Without a readable review flag the file is refused, although the values above have been
        // taken by then.
        if (lines.Length <= cReviewLine || !int.TryParse(Line(cReviewLine), CultureInfo.InvariantCulture, out var review)) return eMaintenanceErrType.NotFoundIsAppReviewLine;
        IsAppReview = review != 0;
        return eMaintenanceErrType.None;
    }

    /// <summary>Without an answer the device is no tester's.</summary>
    IEnumerator CheckTester()
    {
        if (Network is not { } network) yield break;
        var packet = network.vHttpClient.RequestCheckTester(null);
        yield return packet;
        // An error takes the tester's rights away on the live server; elsewhere an earlier yes
        // stays.
        if (packet.aCode == ERRCODE.NONE) IsTester = true;
        else if (IsLiveServer) IsTester = false;
    }

    public bool CheckAppVersion()
    {
        // With a least version of 1.2.0 and 1.3.0 in the stores, 1.1.9 has to update, 1.2.5
        // passes, and 1.4.0 is an early build unless the review flag is set.
        int live = GetVersion(aAppVersionStr), least = GetVersion(aMinAppVersionStr), own = GetVersion(Host.Version);
        if (own < least)
        {
            checkAppVersionType = eCheckAppVersionType.NeedForceUpdate;
            return false;
        }
        if (live >= own) return true;
        if (IsAppReview)
        {
            // IsLiveServer is true only with a network manager, so Network can't be null here.
            if (IsLiveServer) Network!.ChangeConnectionServer(ConnectionServer.Review);
            return true;
        }
        checkAppVersionType = eCheckAppVersionType.EarlyBuild;
        return false;
    }

    /// <summary>Counts down until the box is closed or the time is over.</summary>
    IEnumerator ShowMaintenance()
    {
        var closed = false;
        var box = UIPopupComm.MessageBox(GetLocalizingText("Common_Notice"), pTitle: GetLocalizingText("Common_Notice"), pButtonText: GetLocalizingText("Common_OK_Button"), pOKCallback: _ =>
        {
            // The OK button quits the game. Closing the box merely ends the countdown, and Gate
            // decides what follows.
            closed = true;
            LaunchBox.Quit();
        }, pCancelCallback: _ => closed = true);
        if (box) box.Setup(GetLocalizingText("Common_Notice"), "-", GetLocalizingText("Common_OK_Button"), false);
        var shown = TimeSpan.Zero;
        while (!closed)
        {
            var left = aEndTime - Now;
            if (left < TimeSpan.Zero)
            {
                LaunchBox.Quit();
                yield break;
            }
            // The text is built again when the whole second changes, not in each frame.
            if ((int)left.TotalSeconds != (int)shown.TotalSeconds && box) box.SetupText($"{Notice()}\n\n{GetLocalizingText("Common_RemainTime")}  {TimeLeft(left)}");
            shown = left;
            yield return null;
        }
    }

    /// <summary>
    /// Days are counted as hours: one day, two hours, three minutes and nine seconds give 26:03:09.
    /// </summary>
    internal static string TimeLeft(TimeSpan pLeft) => string.Create(CultureInfo.InvariantCulture, $"{(int)pLeft.TotalHours:00}:{pLeft:mm\\:ss}");
}
