namespace Fennow.Protocol.Identifiers;

/// <summary>Makes a <c>readonly partial struct</c> an identifier: the build adds the shape that all kinds share.</summary>
[AttributeUsage(AttributeTargets.Struct)]
public sealed class IdentifierAttribute : Attribute;
