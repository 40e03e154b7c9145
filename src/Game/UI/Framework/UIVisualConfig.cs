namespace Fennow.Game.UI.Framework;

/// <summary>How rarities and the times of day look.</summary>
public sealed class UIVisualConfig
{
}
