namespace Fennow.Engine.Localisation;

/// <summary>Marks a property whose value is a term of <see cref="Texts"/>: the checks then look whether that text exists.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public class TermAttribute : Attribute;
