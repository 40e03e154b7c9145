using Fennow.Game.Content;

namespace Fennow.Game.Presentation.FloatingTexts;

/// <param name="FloatingTextModel">The template of one text.</param>
public sealed record FloatingTextModuleConfig(AssetPath FloatingTextModel);
