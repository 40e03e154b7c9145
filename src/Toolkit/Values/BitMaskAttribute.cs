namespace Fennow.Toolkit.Values;

/// <summary>Names the enumeration whose members are the bits of a number in a configuration.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class BitMaskAttribute(Type propType) : Attribute
{
    public Type PropType { get; } = propType;
}
