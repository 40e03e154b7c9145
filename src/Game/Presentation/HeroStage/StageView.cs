using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Core.Objects;

namespace Fennow.Game.Presentation.HeroStage;

/// <summary>
/// Shows living figures inside a screen: they stand in the world, before a camera whose view fills this element. Those
/// that are seen at the same time have a texture and a layer each.
/// </summary>
public class StageView : Component
{
    private SceneObject? set;

    /// <summary>A set with one camera and its light.</summary>
    public required Template Stage { get; set; }

    protected SceneObject Set => set ??= Build();

    /// <summary>Builds the set before it is shown.</summary>
    public void Prepare() => Set.SetActive(Object.IsActive);

    protected override void OnEnabled() => Set.SetActive(true);

    protected override void OnDisabled() => set?.SetActive(false);

    protected override void OnDestroyed() => set?.Destroy();

    private SceneObject Build()
    {
        // It lasts as long as this element, which may outlive the scene.
        var built = Stage.Instantiate(Platform);
        built.SurviveSceneChanges();
        built.SetLayer(Object.Layer);
        var camera = built.GetInChildren<Engine.World.Camera>() ?? throw new InvalidOperationException($"{Stage} has no camera.");
        (camera.Layers, camera.Texture) = ([Object.Layer], Get<TextureImage>()?.Texture ?? throw new InvalidOperationException($"\"{Object.Name}\" shows no texture."));

        List<Figure> figures = [];
        built.GetAll(figures, includeInactive: true);
        figures.ForEach(figure => Platform.World.Figures.Prepare(figure.Model));
        return built;
    }
}
