/*
 * Hashes a folder name once, on construction; equality and validity look at that hash alone, and
 * the text only serves ToString.
 */
using System.Globalization;

namespace Fennow.Protocol.Identifiers;

/// <summary>The name of a save folder, compared by its hash.</summary>
public readonly struct SaveId(string id) : IEquatable<SaveId>
{
    /// <summary>
    /// Null only in default(SaveId), which runs no constructor and so prints its hash, 0. The
    /// constructor throws on null.
    /// </summary>
    private readonly string? id = id;

    public static SaveId Invalid { get; } = new("");

    public int Hash { get; } = IdentifierHash.Of(id);

    public bool IsValid => Hash != Invalid.Hash;

    public bool Equals(SaveId other) => Hash == other.Hash;

    public override bool Equals(object? other) => other is SaveId save && Equals(save);

    public override int GetHashCode() => Hash;

    public override string ToString() => string.IsNullOrEmpty(id) ? Hash.ToString(CultureInfo.InvariantCulture) : id;

    public static bool operator ==(SaveId left, SaveId right) => left.Equals(right);

    public static bool operator !=(SaveId left, SaveId right) => !left.Equals(right);
}
