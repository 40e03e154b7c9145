namespace Fennow.Engine.Templates;

/// <summary>Marks a property whose text names something of the content, so that a template that names nothing is told so.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public abstract class ContentReferenceAttribute : Attribute
{
    /// <summary>Null when there is such a thing, or when the platform runs without any of its kind.</summary>
    public abstract (string Problem, string Remedy)? FindFault(Platform platform, string name);
}
