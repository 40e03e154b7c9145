using System.Collections;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Scenes;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.HeroStage;

/// <summary>Hands each call to the stage. That goes with its scene for every match, so it is never kept.</summary>
public sealed class UIModelRendererModule : BaseModule, IUIModelRendererModule
{
    public override string Id => nameof(IUIModelRendererModule);

    public override long InitTimeout => -1;

    private static MainMenuHero3DStage? Stage => SceneUtility.FindAllComponentsOf<MainMenuHero3DStage>().FirstOrDefault();

    private static MainMenuHero3DStage RequiredStage => Stage ?? throw new InvalidOperationException("A hero can only be shown while the scene of its stage is loaded.");

    public void SetModel3D(SkinId skinId, bool enableRendering)
    {
        var stage = RequiredStage;
        stage.Set(skinId);
        if (enableRendering)
        {
            stage.EnableRendering();
        }
        else
        {
            stage.DisableRendering(destroyModel: false);
        }
    }

    public void SetLowered(bool isLowered) => Stage?.SetLowered(isLowered);

    public void EnableRendering() => RequiredStage.EnableRendering();

    // A screen that cleans up after itself may outlive the stage.
    public void DisableRendering(bool destroyModel) => Stage?.DisableRendering(destroyModel);

    protected override IEnumerator Initialize_Internal()
    {
        yield break;
    }
}
