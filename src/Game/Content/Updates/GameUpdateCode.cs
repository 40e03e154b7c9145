/*
 * The possible results of a content update, compared by number alone, so the message plays no
 * part. GameUpdater sets none before each step and goes on only after success.
 */
namespace Fennow.Game.Content.Updates;

/// <summary>How a content update ended. Codes with the same identifier are the same code.</summary>
public readonly record struct GameUpdateCode(int Identifier, string Message)
{
    /// <summary>
    /// No verdict yet; after a download, GameUpdaterServer reads it as no failure.
    /// </summary>
    public static readonly GameUpdateCode none = new(-1, "");
    public static readonly GameUpdateCode success = new(0, "Update successful");
    public static readonly GameUpdateCode versionDataMissing = new(1, "Version data was missing locally after downloading it");
    public static readonly GameUpdateCode noInternetToDownloadFiles = new(2, "Couldn't download files. No internet");
    public static readonly GameUpdateCode downloadError = new(3, "An error occured when downloading");
    public static readonly GameUpdateCode integrityError = new(4, "At least a file failed integrity validation");

    public bool Equals(GameUpdateCode other) => Identifier == other.Identifier;

    /// <summary>
    /// Must rest on the same field as Equals.
    /// </summary>
    public override int GetHashCode() => Identifier;

    public override string ToString() => Message;
}
