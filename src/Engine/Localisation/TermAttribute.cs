using Fennow.Engine.Templates;

namespace Fennow.Engine.Localisation;

/// <summary>Marks a property whose value is a term of <see cref="Texts"/>: the checks then look whether that text exists.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public class TermAttribute : ContentReferenceAttribute
{
    public override (string Problem, string Remedy)? FindFault(Platform platform, string name) =>
        platform.Texts.IsEmpty || platform.Texts.Has(name) ? null : ("There is no such text.", $"Add it to {Texts.FolderOf(Texts.Languages[0])}.");
}
