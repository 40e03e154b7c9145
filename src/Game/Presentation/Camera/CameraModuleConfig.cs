using Fennow.Game.Content;

namespace Fennow.Game.Presentation.Camera;

/// <summary>The templates of the match's camera.</summary>
/// <param name="Contexts">One for each class of context, which stands at its root.</param>
public sealed record CameraModuleConfig(AssetPath Rig, IReadOnlyList<AssetPath> Contexts);
