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

        // Clans, friends and chat. A clan's id is never given again: games and their channels may still know the old one.
        """
        UPDATE players SET document = json_set(document, '$.Trades', json('{"NextRequestAt":0,"GiftDay":0,"Gifts":0}')) WHERE json_valid(document);
        CREATE TABLE profiles (player INTEGER PRIMARY KEY, name TEXT NOT NULL, trophies INTEGER NOT NULL, has_clan_chest INTEGER NOT NULL DEFAULT 0);
        INSERT INTO profiles (player, name, trophies)
            SELECT id, ifnull(document ->> '$.Name', ''), ifnull(document ->> '$.Matches.Trophies', 0) FROM players WHERE json_valid(document);
        CREATE TABLE friends (player INTEGER, other INTEGER, status INTEGER NOT NULL, PRIMARY KEY (player, other)) WITHOUT ROWID;
        CREATE TABLE clans (
            id INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT NOT NULL, name_key TEXT NOT NULL UNIQUE, description TEXT NOT NULL,
            icon INTEGER NOT NULL, type INTEGER NOT NULL, minimum INTEGER NOT NULL, location INTEGER NOT NULL,
            average INTEGER NOT NULL, size INTEGER NOT NULL,
            trophies INTEGER NOT NULL DEFAULT 0, period INTEGER NOT NULL DEFAULT 0, donation INTEGER NOT NULL DEFAULT 0);
        CREATE INDEX clans_by_average ON clans (average DESC, id, type, name_key);
        CREATE TABLE members (
            clan INTEGER, player INTEGER UNIQUE, rank INTEGER NOT NULL, counts_from INTEGER NOT NULL, contribution INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (clan, player)) WITHOUT ROWID;
        CREATE TABLE applications (player INTEGER, clan INTEGER, status INTEGER NOT NULL, ends_at INTEGER NOT NULL, PRIMARY KEY (player, clan)) WITHOUT ROWID;
        CREATE INDEX applications_at_clan ON applications (clan);
        CREATE TABLE card_requests (
            player INTEGER PRIMARY KEY, clan INTEGER NOT NULL, card INTEGER NOT NULL, received INTEGER NOT NULL, most INTEGER NOT NULL,
            asked_at INTEGER NOT NULL, owned INTEGER NOT NULL);
        CREATE INDEX card_requests_of_clan ON card_requests (clan);
        CREATE TABLE clan_events (id INTEGER PRIMARY KEY, clan INTEGER NOT NULL, message TEXT NOT NULL);
        CREATE INDEX events_of_clan ON clan_events (clan);
        CREATE TABLE chat_lines (clan INTEGER, number INTEGER, sender INTEGER NOT NULL, text TEXT NOT NULL, PRIMARY KEY (clan, number)) WITHOUT ROWID;
        """,

        """
        UPDATE players SET document = json_set(document, '$.Shop.OffersSeen', json('[]'), '$.Shop.BundlesBought', json('[]'))
        WHERE json_valid(document);
        """,

        """
        UPDATE players SET document = json_remove(document, '$.Chests.LastOpening') WHERE json_valid(document);
        CREATE TABLE answers (player INTEGER, number INTEGER, request BLOB NOT NULL, answer BLOB NOT NULL, PRIMARY KEY (player, number)) WITHOUT ROWID;
        """,

        // The first files had the room before the player in their results, so later ones were written the wrong way round.
        """
        ALTER TABLE profiles ADD COLUMN chest_period INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE names ADD COLUMN look TEXT NOT NULL DEFAULT '';
        UPDATE names SET look = look_of(ifnull((SELECT name FROM profiles WHERE profiles.player = names.player), name));
        CREATE INDEX names_by_look ON names (look);
        ALTER TABLE clans ADD COLUMN look TEXT NOT NULL DEFAULT '';
        UPDATE clans SET look = look_of(name);
        CREATE INDEX clans_by_look ON clans (look);
        CREATE TABLE friend_refusals (player INTEGER, other INTEGER, ends_at INTEGER NOT NULL, PRIMARY KEY (player, other)) WITHOUT ROWID;
        CREATE TABLE last_results (player INTEGER PRIMARY KEY, room TEXT NOT NULL, document TEXT NOT NULL);
        INSERT OR REPLACE INTO last_results
            SELECT iif(typeof(player) = 'integer', player, CAST(room AS INTEGER)), iif(typeof(player) = 'integer', room, player), document
            FROM results ORDER BY typeof(player);
        DROP TABLE results;
        ALTER TABLE last_results RENAME TO results;
        """,

        // A capital I looks like a small l.
        """
        CREATE TABLE newcomers (player INTEGER PRIMARY KEY, seen_at INTEGER NOT NULL);
        CREATE INDEX newcomers_by_visit ON newcomers (seen_at);
        UPDATE names SET look = look_of(ifnull((SELECT name FROM profiles WHERE profiles.player = names.player), name));
        UPDATE clans SET look = look_of(name);
        """,

        """
        UPDATE players SET document = json_set(document, '$.Matches.Opponents', json('[]')) WHERE json_valid(document);
        """,

        """
        DROP INDEX newcomers_by_visit;
        ALTER TABLE newcomers DROP COLUMN seen_at;
        ALTER TABLE newcomers ADD COLUMN home TEXT NOT NULL DEFAULT '';
        DROP TABLE settled_rooms;
        """,

        // The names of opponents, in the place of heroes' numbers.
        """
        UPDATE players SET document = json_set(document, '$.Matches.Opponents', json('[]')) WHERE json_valid(document);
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
