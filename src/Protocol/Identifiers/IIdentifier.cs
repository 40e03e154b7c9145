namespace Fennow.Protocol.Identifiers;

/// <summary>
/// A small value that names something authored: a text for people and its <see cref="IdentifierHash"/>, by which the
/// game compares, looks up and sends it.
/// </summary>
public interface IIdentifier
{
    int Id { get; }
    string Name { get; }
    bool IsValid { get; }
}

/// <summary>What readers of assets and messages need to make an identifier of any kind.</summary>
public interface IIdentifier<TSelf> : IIdentifier
    where TSelf : struct, IIdentifier<TSelf>
{
    static abstract TSelf Invalid { get; }

    static abstract TSelf FromName(string name);

    static abstract TSelf FromId(int id);

    /// <summary>The integer with which a nameless value is stored in an asset: what has no name names nothing.</summary>
    static virtual int IdOfNameless(int id) => TSelf.Invalid.Id;
}
