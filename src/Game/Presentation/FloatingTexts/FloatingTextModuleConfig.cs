using Fennow.Engine.Localisation;
using Fennow.Game.Content;
using Fennow.Game.Match.Spells;

namespace Fennow.Game.Presentation.FloatingTexts;

/// <summary>The words for a refusal.</summary>
public sealed record ErrorLocEntry(EUserActionError Error, [property: Term] string Description);

/// <param name="FloatingTextModel">The template of one text.</param>
public sealed record FloatingTextModuleConfig(AssetPath FloatingTextModel, IReadOnlyList<ErrorLocEntry> ErrorsLoc);
