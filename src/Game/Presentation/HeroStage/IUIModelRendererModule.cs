using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.HeroStage;

/// <summary>Puts a hero on the stage behind the menus.</summary>
public interface IUIModelRendererModule
{
    /// <summary>The skin that stands there already is not loaded again.</summary>
    void SetModel3D(SkinId skinId, bool enableRendering);

    /// <summary>Moves the stage down, for a screen whose tabs would cover the hero's head.</summary>
    void SetLowered(bool isLowered);

    void EnableRendering();

    void DisableRendering(bool destroyModel);
}
