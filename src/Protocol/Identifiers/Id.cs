using System.Globalization;
using System.Text.Json.Serialization;

namespace Fennow.Protocol.Identifiers;

/// <summary>
/// An identifier with a life of its own, for kinds that carry more than a name. In an asset only its name counts: the
/// integer is worked out again after reading.
/// </summary>
public abstract class Id<T> : IEquatable<Id<T>>, IJsonOnDeserialized
{
    private int id;

    protected Id(string name)
    {
        Name = name;
        id = IdentifierHash.Of(name);
    }

    protected Id(int id) => this.id = id;

    [JsonInclude]
    public string? Name { get; private set; }

    [JsonIgnore]
    public int Hash => id;

    public bool Equals(Id<T>? other) => other is not null && Hash == other.Hash;

    public override bool Equals(object? other) => Equals(other as Id<T>);

    public override int GetHashCode() => Hash;

    public override string ToString() => string.IsNullOrEmpty(Name) ? Hash.ToString(CultureInfo.InvariantCulture) : Name;

    public static bool operator ==(Id<T>? left, Id<T>? right) => left is null ? right is null : left.Equals(right);

    public static bool operator !=(Id<T>? left, Id<T>? right) => !(left == right);

    void IJsonOnDeserialized.OnDeserialized() => id = IdentifierHash.Of(Name ?? "");
}
