namespace Fennow.Server.Storage;

/// <summary>The form of the database file, as the steps that have led to it. A file's version is the number of steps that it has had.</summary>
internal static class Schema
{
    /// <summary>
    /// Every change of a table or of the player's document is a new step at the end; a step that hosts have run stays as it is.
    /// A step changes documents with json_set and json_remove, and passes over those that are not json_valid.
    /// </summary>
    public static IReadOnlyList<string> Steps { get; } =
    [
        // Files without a version have these tables already, or some of them.
        """
        CREATE TABLE IF NOT EXISTS players (id INTEGER PRIMARY KEY, document TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS accounts (type TEXT, id TEXT, player INTEGER NOT NULL, PRIMARY KEY (type, id)) WITHOUT ROWID;
        CREATE INDEX IF NOT EXISTS accounts_of_player ON accounts (player);
        CREATE TABLE IF NOT EXISTS names (name TEXT PRIMARY KEY, player INTEGER NOT NULL) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS sessions (token BLOB PRIMARY KEY, player INTEGER, choices TEXT) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS results (player INTEGER PRIMARY KEY, room TEXT NOT NULL, document TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS settled_rooms (room TEXT PRIMARY KEY) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS pushes (player INTEGER PRIMARY KEY, last INTEGER NOT NULL);
        """,

        """
        CREATE INDEX names_of_player ON names (player);
        ALTER TABLE sessions ADD COLUMN number INTEGER NOT NULL DEFAULT 0;
        CREATE INDEX sessions_of_player ON sessions (player, number);
        """,
    ];

    public static long VersionOf(Connection connection) => (long)connection.Value("PRAGMA user_version")!;

    /// <summary>Runs the steps that the file has not had, each whole or not at all.</summary>
    public static void Upgrade(Connection connection, IReadOnlyList<string> steps)
    {
        for (var version = (int)VersionOf(connection); version < steps.Count; version++)
        {
            connection.Execute("BEGIN IMMEDIATE");
            try
            {
                connection.Execute(steps[version]);
                connection.Execute($"PRAGMA user_version = {version + 1}");
                connection.Execute("COMMIT");
            }
            finally
            {
                connection.RollBackIfOpen();
            }
        }
    }
}
