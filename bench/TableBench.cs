/*
 * Times the building of the game's tables, compares CsvSerializer with the Sep package on the club
 * and training tables, and times single row lookups. Run first puts the texts of the asset folder
 * in memory as the table source, so reading the disk is in none of the figures. Lookups needs the
 * tables that Load has built. ReadClubs and ReadTraining are the package's side of Compare and
 * fill the same record types by hand.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Text;
using nietras.SeparatedValues;

namespace TeeSurge.Bench;

/// <summary>How long the game waits for its tables, and how its row reader compares with a CSV package.</summary>
public static class TableBench
{
    public static void Run()
    {
        // The texts are keyed by file name without extension, which is how Compare's input is
        // picked below. The replacement expects bare \n in the files; an existing \r\n would
        // become \r\r\n.
        var files = Directory.GetFiles(Here("../../assets/tables"), "*.csv").ToDictionary(f => Path.GetFileNameWithoutExtension(f), f => File.ReadAllText(f).Replace("\n", "\r\n"));
        // A name without a file yields null here, not an exception.
        TableBuilder.aSource = new(files.GetValueOrDefault);
        // The first pass also pays for compiling the code and for static set-up; the second shows
        // what remains once that is done.
        Load("first");
        Load("again");

        Compare("clubs", files["GolfClubCSV"], ReadClubs);
        Compare("training", files["TrainingClubCSV"], ReadTraining);
        Lookups();
    }

    static void Load(string pName)
    {
        // Kept ahead of the clock, so that only the BuildGolfTable calls are timed.
        TableBuilder.InitTable();
        var start = Stopwatch.GetTimestamp();
        // Processor time of the whole process over all its threads: below the elapsed time it
        // points to waiting, above it to threads working in parallel.
        var work = Environment.CpuUsage.TotalTime;
        // Concat keeps duplicates, so a table named in both lists is passed on twice. The
        // localizing table is left out of the figure.
        foreach (var id in TableBuilder.GetLoadingSceneTable().Concat(TableBuilder.GetStageSceneTable()))
            if (id != LOAD_TABLE.TABLE_LOCALIZING) TableBuilder.BuildGolfTable(id);
        Console.WriteLine($"all tables, {pName}: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:F0} ms, {(Environment.CpuUsage.TotalTime - work).TotalMilliseconds:F0} ms of them work");
    }

    /// <summary>Both read the same bytes into the same records.</summary>
    static void Compare<R>(string pName, string pText, Func<byte[], List<R>> pPackage) where R : class, new()
    {
        // Encoded once, outside both measurements.
        var bytes = Encoding.UTF8.GetBytes(pText);
        var ours = Measure(() => new CsvSerializer().Deserialize<R>(bytes));
        var package = Measure(() => pPackage(bytes));
        // Both values are rates, so a ratio of 2.00 means twice as fast as the package.
        Console.WriteLine($"{pName,-9} {ours / 1000,6:F0} thousand rows/s, {ours / package:F2} times the package's {package / 1000:F0}");
    }

    /// <summary>
    /// Returns rows per second, not a time: 400 reads of 50 rows in 0.01 s give 2,000,000. The
    /// first 400 reads are a warm-up, and the best of ten batches counts because other load on the
    /// machine can only slow one down.
    /// </summary>
    static double Measure<R>(Func<List<R>> pRead)
    {
        const int rounds = 400;
        for (var i = 0; i < rounds; i++) pRead();
        var best = 0.0;
        for (var n = 0; n < 10; n++)
        {
            long start = Stopwatch.GetTimestamp(), rows = 0;
            for (var i = 0; i < rounds; i++) rows += pRead().Count;
            best = Math.Max(best, rows / Stopwatch.GetElapsedTime(start).TotalSeconds);
        }
        return best;
    }

    static void Lookups()
    {
        // Counting the hits puts each lookup's result to use, so the compiler can't drop the call,
        // and gives the divisor for the time.
        var found = 0;
        void Look()
        {
            if (GolfClubSpecTable.get.GetSpec(1101, 3) != null) found++;
            if (GolfTourSpecTable.get.GetSpec(4) != null) found++;
            if (GolfMapSpecTable.get.GetSpec(111) != null) found++;
            if (GolfBoxSpecTable.get.GetSpec(11100101) != null) found++;
            if (GolfGroundSpecTable.get.GetSpec(3) != null) found++;
            if (ArrowBalanceSpecTable.get.GetSpec(1, 6) != null) found++;
            if (TrainingClubSpecTable.get.GetSpec(1101, 2) != null) found++;
            if (GameConfig.get.aMaxBoundCount != null) found++;
        }
        for (var round = 0; round < 50; round++) // until the compiler has done its last pass
        {
            for (var i = 0; i < 10_000; i++) Look();
            // Optimised code is compiled on a background thread; these pauses, half a second in
            // all, give it room to finish.
            Thread.Sleep(10);
        }
        // The hits of the warm-up must not enter the divisor.
        found = 0;
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < 1_000_000; i++) Look();
        var time = Stopwatch.GetElapsedTime(start);
        // With all eight lookups of Look successful, found is 8,000,000 and the line says 8
        // million. A missing row shows as a smaller number here.
        Console.WriteLine($"lookups: {time.TotalNanoseconds / found:F1} ns, {GC.GetAllocatedBytesForCurrentThread() - bytes} bytes for {found / 1_000_000} million");
    }

    static List<TrainingClubData> ReadTraining(byte[] pBytes)
    {
        using var reader = Sep.New(',').Reader().From(pBytes);
        // Columns are found by name once, so their order in the file doesn't matter; the rows then
        // use plain indices in the order of this list.
        var names = reader.Header.IndicesOf("ClubCode", "TrainingLevel", "TimeS", "Impact", "ImpactUI");
        var rows = new List<TrainingClubData>(32);
        // A row is only a view into the reader's buffer, so its values are parsed at once and the
        // row is not kept.
        foreach (var r in reader)
            rows.Add(new()
            {
                aClubCode = r[names[0]].Parse<int>(), aTrainingLevel = r[names[1]].Parse<int>(), aTimeS = r[names[2]].Parse<int>(),
                aImpact = r[names[3]].Parse<float>(), aImpactUI = r[names[4]].Parse<float>(),
            });
        return rows;
    }

    static List<GolfClubData> ReadClubs(byte[] pBytes)
    {
        using var reader = Sep.New(',').Reader().From(pBytes);
        // The names come in the order of CsvColumns.Of, and c[0] to c[36] below depend on it. A
        // column added or moved in GolfClubData shifts the indices, and since nearly all are
        // parsed as int, values could land in the wrong fields without an error.
        var c = reader.Header.IndicesOf([.. CsvColumns.Of(typeof(GolfClubData)).Select(n => n.Name)]);
        var rows = new List<GolfClubData>(32);
        foreach (var r in reader)
            rows.Add(new()
            {
                aClubType = r[c[0]].Parse<int>(), aCode = r[c[1]].Parse<int>(), aIconCode = r[c[2]].Parse<int>(), aLevel = r[c[3]].Parse<int>(),
                aClubKind = r[c[4]].Parse<int>(), aPowerYd = r[c[5]].Parse<int>(), aImpactUI = r[c[6]].Parse<float>(), aAccuracy = r[c[7]].Parse<int>(),
                aImpact = r[c[8]].Parse<float>(), aTopSpin = r[c[9]].Parse<int>(), aBackSpin = r[c[10]].Parse<int>(), aClubCurl = r[c[11]].Parse<int>(),
                aBallGuide = r[c[12]].Parse<int>(), aBallGuideUI = r[c[13]].Parse<int>(), aPower = r[c[14]].Parse<int>(), aW_PowerPenalty = r[c[15]].Parse<int>(),
                aMaxPowerRate = r[c[16]].Parse<int>(), aTopSpinWeightMilli = r[c[17]].Parse<int>(), aBackSpinWeightMilli = r[c[18]].Parse<int>(), aClubCurlWeightMilli = r[c[19]].Parse<int>(),
                aLaunchAngleA = r[c[20]].Parse<int>(), aLaunchAngleB = r[c[21]].Parse<int>(), aDecreaseAngleA = r[c[22]].Parse<int>(), aMinVelocity = r[c[23]].Parse<int>(),
                aTour = r[c[24]].Parse<int>(), aGrade = r[c[25]].Parse<int>(), aCards = r[c[26]].Parse<int>(), aCost = r[c[27]].Parse<int>(),
                aEffectType = r[c[28]].Parse<int>(), aVelocity = r[c[29]].Parse<int>(), aTime = r[c[30]].Parse<int>(), aCORWeight = r[c[31]].Parse<int>(),
                aCOFWeight = r[c[32]].Parse<int>(), aTraining = r[c[33]].Parse<int>(), aTrainingCount = r[c[34]].Parse<int>(), aOverall = r[c[35]].Parse<int>(),
                aClubBuffPointExp = r[c[36]].Parse<int>(),
            });
        return rows;
    }

    /// <summary>
    /// The compiler fills in the path of this source file, so the tables are found only while the
    /// source tree is still where it was built. The first ".." in a path removes the file name.
    /// </summary>
    static string Here(string pPath, [CallerFilePath] string pFile = "") => Path.GetFullPath(Path.Combine(pFile, pPath));
}
