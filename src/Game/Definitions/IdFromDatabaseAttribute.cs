namespace Fennow.Game.Definitions;

/// <summary>Names the database that has the values from which an author chooses an identifier.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class IdFromDatabaseAttribute(Type propType) : Attribute
{
    public Type PropType { get; } = propType;
}
