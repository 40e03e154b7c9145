/*
 * Checks what the server does with a database file when it starts: files from older schema
 * versions, files that can't be used, a full disk, and the rights on folder and file. Most tests
 * start services, then use RestartAsync, whose callback changes the file while no host has it
 * open. What the restarted host made of the file is then read through the database or asked for by
 * a client. Mira, the player in OldDatabase, serves as the proof that data outlived the change.
 */
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using Fennow.Server.Storage;
using Microsoft.Data.Sqlite;

namespace Fennow.Server.Tests.Storage;

public class DatabaseFileTests
{
    /// <summary>
    /// Must equal the page size of the file that OldDatabase writes, or the cuts in Spoil would not
    /// fall on page borders.
    /// </summary>
    private const int PageSize = 4096;

    /// <summary>
    /// Counts from 0 up to and including the number of steps: with three steps that is 0, 1, 2 and
    /// 3. The last is a file with nothing left to upgrade.
    /// </summary>
    public static TheoryData<int> Versions => [.. Enumerable.Range(0, Schema.Steps.Count + 1)];

    [Theory]
    [MemberData(nameof(Versions))]
    public async Task A_file_of_any_known_version_is_brought_up_to_date(int version)
    {
        await using var services = await TestServices.StartAsync();

        await services.RestartAsync(file =>
        {
            // Without this table the file differs from the plain old one. The count at the end of
            // the test could not be read at all unless the table was there again after the
            // restart.
            OldDatabase.Write(file, "DROP TABLE pushes");
            using var connection = new Connection(file);
            // Takes the file just as far as the wanted version, so that the start of the host has
            // to do the rest.
            Schema.Upgrade(connection, [.. Schema.Steps.Take(version)]);
        });

        await OldDatabase.AssertNothingIsLostAsync(services);
        // SQLite gives integers back as long, and a boxed int would not equal a boxed long, hence
        // the cast.
        Assert.Equal((long)Schema.Steps.Count, services.Services.Database.Read(state => state.Value("PRAGMA user_version")));
        Assert.Equal(0L, services.Services.Database.Read(state => state.Value("SELECT COUNT(*) FROM pushes")));
    }

    [Fact]
    public void A_step_that_fails_leaves_what_the_step_before_made()
    {
        using var connection = new Connection(":memory:");
        // The second step first empties the purse and then fails on a table that does not exist.
        // The failure therefore comes when there is already something to undo.
        string[] steps = ["CREATE TABLE purse (gold); INSERT INTO purse VALUES (7)", "DELETE FROM purse; DROP TABLE missing"];

        Assert.Throws<SqliteException>(() => Schema.Upgrade(connection, steps));

        // Version 1 and the 7 gold belong together: the first step has stayed with its number, and
        // the delete of the second has been rolled back.
        Assert.Equal((1, 7L), (Schema.VersionOf(connection), connection.Value("SELECT gold FROM purse")));
    }

    [Theory]
    [InlineData("newer", StorageProblem.TooNew)]
    [InlineData("no database", StorageProblem.Damaged)]
    [InlineData("cut short", StorageProblem.Damaged)]
    [InlineData("a page overwritten", StorageProblem.Damaged)]
    [InlineData("emptied", StorageProblem.Damaged)]
    [InlineData("emptied beside its journal", StorageProblem.Damaged)]
    public async Task A_file_that_cannot_be_used_is_named_and_left_as_it_is(string fault, StorageProblem problem)
    {
        await using var services = await OldDatabase.StartAsync();
        byte[] backup = [], spoiled = [];

        // The callback runs between stop and start, so both copies are read while no host can
        // write. The exception comes out of the start and leaves the services stopped, from where
        // they can be started again.
        var refusal = await Assert.ThrowsAsync<StorageException>(() => services.RestartAsync(file =>
        {
            backup = File.ReadAllBytes(file);
            Spoil(file, fault);
            spoiled = File.ReadAllBytes(file);
        }));

        Assert.Equal(problem, refusal.Problem);
        Assert.StartsWith(services.DatabasePath, refusal.Message);
        // A refused file must be the same byte for byte, since a host may still want to rescue
        // something from it.
        Assert.Equal(spoiled, await File.ReadAllBytesAsync(services.DatabasePath));
        // With the sound bytes back in place the same services start again, so a refusal is not
        // final.
        await services.RestartAsync(file => File.WriteAllBytes(file, backup));
        await OldDatabase.AssertNothingIsLostAsync(services);
    }

    [Fact]
    public async Task A_file_that_cannot_be_written_is_named()
    {
        await using var services = await TestServices.StartAsync();

        // A folder in the file's place: rights would not stop whoever runs the tests as root.
        var refusal = await Assert.ThrowsAsync<StorageException>(() => services.RestartAsync(file =>
        {
            File.Delete(file);
            Directory.CreateDirectory(file);
        }));

        Assert.Equal((StorageProblem.Unwritable, services.DatabasePath), (refusal.Problem, refusal.File));
    }

    [Fact]
    public async Task A_full_disk_is_logged_as_such_and_costs_nothing()
    {
        await using var services = await OldDatabase.StartAsync();
        // SQLite does not go below the pages already in use, so a limit of 1 means that the file
        // can't grow any further.
        await LimitPagesAsync(1);

        // First goes what is free inside the file.
        int status;
        // Ends at the first status other than 200, and so relies on each granted request using up
        // some room.
        do
        {
            (status, _) = await new TestClient(services.Root).RawAsync(WebServiceURL.GetAccountsFull.With(new GetAccountRequest()));
        }
        while (status == 200);

        Assert.Equal(500, status);

        // Taking the log also empties it, without which DisposeAsync would fail the test for the
        // logged error.
        Assert.Contains("disk is full", services.TakeLog());
        // Gives room again before the last check, whose requests must be granted.
        await LimitPagesAsync(1000);
        await OldDatabase.AssertNothingIsLostAsync(services);

        // SQLite keeps this limit for a connection and not in the file, so it is set through
        // ChangeAsync, the way that changes go.
        Task LimitPagesAsync(int pages) =>
            services.Services.Database.ChangeAsync<object>(state => new(state.Value($"PRAGMA max_page_count = {pages}")));
    }

    [Fact]
    public async Task Results_that_the_first_files_kept_the_wrong_way_round_are_found()
    {
        // The second row has room and player exchanged. SQLite takes it, because a text that is no
        // number stays text even in an INTEGER column. Player 1001 thus has a row of each kind,
        // and the exchanged one is expected to remain.
        await using var services = await OldDatabase.StartAsync("""
            DROP TABLE results;
            CREATE TABLE results (room TEXT, player INTEGER, document TEXT NOT NULL, PRIMARY KEY (room, player)) WITHOUT ROWID;
            INSERT INTO results VALUES ('older room', 1001, 'older'), (1001, 'last room', 'last'), ('a room', 1002, 'other');
            """);

        Assert.Equal(
            [(1001L, "last room", "last"), (1002L, "a room", "other")],
            services.Services.Database.Read(state => state.Rows(row => (row.GetInt64(0), row.GetString(1), row.GetString(2)), "SELECT player, room, document FROM results")));
    }

    [Fact]
    public async Task A_new_data_folder_is_open_to_its_owner_only_and_an_old_one_keeps_its_rights()
    {
        // .NET has no Unix file modes on Windows and throws there, so the test passes without
        // checking anything.
        if (OperatingSystem.IsWindows())
        {
            return;
        }

        const UnixFileMode Owner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        const UnixFileMode Shared = Owner | UnixFileMode.OtherRead | UnixFileMode.OtherExecute;
        await using var services = await TestServices.StartAsync();
        // A temporary folder begins with rights for its owner alone. Only with wider ones (705 in
        // octal) can the test see whether a restart narrows them.
        File.SetUnixFileMode(services.Folder, Shared);
        var inner = Path.Combine(services.Folder, "new");

        await services.RestartAsync();
        // Opening the file is enough to create the missing folder, which must then have 700.
        new DatabaseFile(inner).Dispose();

        Assert.Equal((Shared, Owner), (File.GetUnixFileMode(services.Folder), File.GetUnixFileMode(inner)));
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(services.DatabasePath));
    }

    /// <summary>
    /// Expects a sound file that nothing has open. Any name without a case of its own falls to the
    /// last branch, so a misspelt fault would go unnoticed there.
    /// </summary>
    private static void Spoil(string file, string fault)
    {
        var bytes = File.ReadAllBytes(file);
        switch (fault)
        {
            case "newer":
                // The connection is closed before the caller reads the spoiled bytes, with which
                // it later compares the file.
                using (var connection = new Connection(file))
                {
                    connection.Execute($"PRAGMA user_version = {Schema.Steps.Count + 1}");
                }

                break;
            case "no database": File.WriteAllText(file, "Something else was saved under this name."); break;
            // Keeps 12288 bytes, while the header in the first page still tells of more pages.
            case "cut short": File.WriteAllBytes(file, bytes[..(3 * PageSize)]); break;
            // Zeroes bytes 4096 to 8191 and keeps the header and the length, so neither of them
            // gives the damage away.
            case "a page overwritten": File.WriteAllBytes(file, [.. bytes[..PageSize], .. new byte[PageSize], .. bytes[(2 * PageSize)..]]); break;
            // SQLite itself takes an empty file for a new database. The server has to refuse it,
            // or it would begin anew over lost players.
            case "emptied": File.WriteAllBytes(file, []); break;
            default:
                File.WriteAllBytes(file, []);
                // The ending is the one SQLite gives its write-ahead log, but the content is no
                // valid log.
                File.WriteAllText(file + "-wal", "the last changes");
                break;
        }
    }
}
