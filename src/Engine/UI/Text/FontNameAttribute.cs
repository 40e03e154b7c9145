using Fennow.Engine.Assets;
using Fennow.Engine.Templates;

namespace Fennow.Engine.UI;

/// <summary>Marks a property whose value is a name in the <see cref="FontLibrary"/>.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class FontNameAttribute : ContentReferenceAttribute
{
    public override (string Problem, string Remedy)? FindFault(Platform platform, string name) =>
        platform.Fonts.IsEmpty || platform.Fonts.Has(name) ? null : ("There is no such font.", Finding.Suggest(name, platform.Fonts.Names));
}
