/*
 * Keeps players, clans, rooms, matches and chat as JSON documents in one SQLite file, and recovers
 * when that file is damaged. Open picks the main file, its last copy or a new one, and the
 * constructor checks the file and makes its tables. Run begins a transaction at the first change,
 * and Commit or Rollback ends it; One and Rows read over the same connection, so they also see
 * changes not yet committed. Keep and Shrink run VACUUM, which SQLite refuses inside a
 * transaction, so they belong after Commit or Rollback.
 */
using Microsoft.Data.Sqlite;

namespace TeeSurge.Server;

/// <summary>The server's database. Only the world's queue uses it.</summary>
public sealed class Store : IDisposable
{
    const int Format = 1;

    /// <summary>
    /// Runs only for a file whose user_version is 0, so a table added here doesn't reach files that
    /// exist already. Indexes runs at every start and does.
    /// </summary>
    const string Tables = """
        CREATE TABLE player(gsn INTEGER PRIMARY KEY, login TEXT UNIQUE, doc TEXT NOT NULL);
        CREATE TABLE clan(id INTEGER PRIMARY KEY, doc TEXT NOT NULL);
        CREATE TABLE room(id TEXT PRIMARY KEY, doc TEXT NOT NULL);
        CREATE TABLE played(idx INTEGER PRIMARY KEY, gsn0 INTEGER, gsn1 INTEGER, course INTEGER, hole INTEGER, date TEXT, doc TEXT NOT NULL);
        CREATE INDEX played0 ON played(gsn0);
        CREATE INDEX played1 ON played(gsn1);
        CREATE TABLE turn(idx INTEGER, ord INTEGER, doc TEXT NOT NULL, events TEXT NOT NULL, PRIMARY KEY(idx, ord));
        CREATE TABLE chat(clan INTEGER, idx INTEGER, doc TEXT NOT NULL, PRIMARY KEY(clan, idx));
        CREATE TABLE receipt(id TEXT PRIMARY KEY, gsn INTEGER, product TEXT, date TEXT);
        """;

    /// <summary>For what is looked up among the matches of all golfers, and for their ranking.</summary>
    const string Indexes = """
        CREATE INDEX IF NOT EXISTS played_date ON played(date);
        CREATE INDEX IF NOT EXISTS played_hole ON played(course, hole);
        CREATE INDEX IF NOT EXISTS played_shots ON played(course, hole, json_extract(doc, '$.shotcount'));
        CREATE INDEX IF NOT EXISTS played_course ON played(course, json_extract(doc, '$.winner_score'));
        CREATE INDEX IF NOT EXISTS played_stage ON played(json_extract(doc, '$.champs_stage_id'));
        CREATE INDEX IF NOT EXISTS player_rank ON player(json_extract(doc, '$.accum.trophies')) WHERE NOT json_extract(doc, '$.deleted');
        """;

    const string Copy = ".good", Unfinished = Copy + ".new", Aside = ".damaged-";

    readonly string path;
    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> commands = [];
    /// <summary>
    /// True from the first Run until Commit or Rollback, even if SQLite has ended the transaction
    /// by itself meanwhile.
    /// </summary>
    bool open;

    /// <summary>What the players should know, by language: the file was damaged.</summary>
    public Dictionary<string, string?>? Damage { get; private init; }

    Store(string path)
    {
        this.path = path;
        // Without pooling, Dispose really closes the file, so that Open can move it aside.
        connection = new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        try
        {
            connection.Open();
            // A killed server loses nothing in this mode; only a power cut can cost the last moments.
            Plain("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL;");
            var format = (long)One("PRAGMA user_version")!;
            // Not a SqliteException, so Open lets it through and doesn't put a healthy file aside.
            if (format > Format) throw new InvalidDataException($"{path} was written by a newer version of the game");
            // Code 11 is SQLite's own for a corrupt file, so that IsDamage treats a failed check
            // like an error on opening.
            if (One("PRAGMA quick_check(1)") is not "ok") throw new SqliteException("the file is damaged", 11);
            // Tables and version number come in one transaction: a start that is cut short leaves
            // version 0 and no tables, and the next one can begin again.
            if (format == 0) Plain($"BEGIN; {Tables} PRAGMA user_version = {Format}; COMMIT;");
            Plain(Indexes);
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>Puts a damaged file aside and goes on with the copy of the last good end, or else with a new one.</summary>
    public static Store Open(string path)
    {
        var copy = path + Copy;
        try
        {
            // A server that was ended meanwhile leaves half a copy and its journal.
            File.Delete(path + Unfinished);
            File.Delete(path + Unfinished + "-journal");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            ServerLog.Write($"Half a copy of the players' file stays: {e.Message}");
        }
        try
        {
            // The database itself would take an empty file for a new one.
            if (File.Exists(path) ? new FileInfo(path).Length > 0 : !File.Exists(copy)) return new(path);
        }
        catch (SqliteException e) when (IsDamage(e))
        {
        }
        PutAside(path);
        if (File.Exists(copy))
            try
            {
                var saved = File.GetLastWriteTime(copy);
                // Copied, not moved: the good copy stays in its place even if this start fails.
                File.Copy(copy, path);
                Store restored = new(path)
                {
                    Damage = new()
                    {
                        ["english"] = $"The saved game was damaged. It is back as it was on {saved:yyyy-MM-dd} at {saved:HH:mm}.",
                        ["korean"] = $"저장된 게임이 손상되어 {saved:yyyy-MM-dd HH:mm} 상태로 되돌렸어요.",
                    },
                };
                ServerLog.Write($"The copy of {saved:yyyy-MM-dd HH:mm} takes its place");
                return restored;
            }
            catch (SqliteException e) when (IsDamage(e))
            {
                PutAside(path);
            }
        return new(path)
        {
            Damage = new()
            {
                ["english"] = "The saved game was damaged and can't be restored. A new game begins.",
                ["korean"] = "저장된 게임이 손상되어 되살릴 수 없어요. 새 게임을 시작할게요.",
            },
        };
    }

    /// <summary>
    /// 11 is a corrupt database, 26 a file that is no database. Other errors, such as a locked
    /// file, leave Open as exceptions, and nothing is put aside.
    /// </summary>
    static bool IsDamage(SqliteException e) => e.SqliteErrorCode is 11 or 26;

    static void PutAside(string path)
    {
        var aside = $"{path}{Aside}{DateTime.UtcNow:yyyyMMddHHmmssfff}";
        // The journal files go along under matching names, so that none is left beside the file
        // that comes next.
        foreach (var part in (string[])["", "-wal", "-shm"])
            if (File.Exists(path + part)) File.Move(path + part, aside + part);
        ServerLog.Write($"The players' file was damaged and is now {aside}");
    }

    /// <summary>Leaves a whole copy beside the file, for the day that it is damaged.</summary>
    public void Keep()
    {
        var fresh = path + Unfinished;
        try
        {
            // VACUUM INTO refuses a target that already has content.
            File.Delete(fresh);
            Command("VACUUM INTO @0", [fresh]).ExecuteNonQuery();
            // Only a finished copy gets this far; if the step before fails, the older one stays.
            Engine.OwnFolder.Replace(fresh, path + Copy);
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            ServerLog.Write("The players' file can't be copied", e);
        }
    }

    /// <summary>Gives the disk back what was cleared, once more than half of the file is empty.</summary>
    public void Shrink()
    {
        // With 1000 pages, 500 empty ones change nothing; 501 do.
        if ((long)One("PRAGMA freelist_count")! * 2 <= (long)One("PRAGMA page_count")!) return;
        try
        {
            // In WAL mode the smaller database is first written to the journal; the checkpoint
            // brings it into the file and empties the journal.
            Plain("VACUUM; PRAGMA wal_checkpoint(TRUNCATE);");
        }
        catch (SqliteException e)
        {
            // It needs room for a second file.
            ServerLog.Write("The players' file can't be made smaller", e);
        }
    }

    public void Run(string sql, params object?[] values)
    {
        if (!open) Plain("BEGIN");
        else if (IsLost) throw new SqliteException("The changes before this one are lost", 13);
        // Set before the statement runs, so that Rollback also ends a transaction whose first
        // statement failed.
        open = true;
        Command(sql, values).ExecuteNonQuery();
    }

    /// <summary>A full disk ends a transaction and takes back what it held.</summary>
    bool IsLost => SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) != 0;

    /// <summary>
    /// No row and a NULL in the row both give null.
    /// </summary>
    public object? One(string sql, params object?[] values) => Command(sql, values).ExecuteScalar() is { } value and not DBNull ? value : null;

    public List<object[]> Rows(string sql, params object?[] values)
    {
        using var reader = Command(sql, values).ExecuteReader();
        List<object[]> rows = [];
        while (reader.Read())
        {
            var row = new object[reader.FieldCount];
            reader.GetValues(row);
            rows.Add(row);
        }
        return rows;
    }

    public void Commit()
    {
        if (!open) return;
        // If this throws, the transaction still counts as open, and Rollback can end it.
        Plain("COMMIT");
        open = false;
    }

    public void Rollback()
    {
        // ROLLBACK without a transaction would itself be an error.
        if (open && !IsLost) Plain("ROLLBACK");
        open = false;
    }

    void Plain(string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    SqliteCommand Command(string sql, object?[] values)
    {
        if (!commands.TryGetValue(sql, out var command))
        {
            command = connection.CreateCommand();
            command.CommandText = sql;
            for (var i = 0; i < values.Length; i++) command.Parameters.Add(new SqliteParameter("@" + i, null));
            commands[sql] = command;
        }
        for (var i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i] ?? DBNull.Value;
        return command;
    }

    public void Dispose()
    {
        foreach (var command in commands.Values) command.Dispose();
        connection.Dispose();
    }
}
