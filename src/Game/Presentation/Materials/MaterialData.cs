using Fennow.Engine.Objects;
using Fennow.Engine.World;

namespace Fennow.Game.Presentation.Materials;

/// <summary>One look of a <see cref="MaterialSwapper"/>. It is a component so that a template can name the objects that it means.</summary>
public sealed class MaterialData : Component
{
    public MaterialType Type { get; set; }

    public MatsForRenderer[] MatsForRenderer { get; set; } = [];

    /// <summary>What the model stands on in this look.</summary>
    public SceneObject? FooterObject { get; set; }
}

/// <summary>What one renderer wears in a look.</summary>
public sealed class MatsForRenderer : Component
{
    public required Renderer Renderer { get; set; }

    public required Material Material { get; set; }
}

public enum MaterialType
{
    DAY = 0,
    NIGHT = 1,
    MENU_DAY = 2,
    MENU_NIGHT = 3,
}
