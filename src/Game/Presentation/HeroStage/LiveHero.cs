/*
 * Loads a skin's model and shows it on the stage of a screen. Show starts Load, which swaps the
 * old model for the new one once the template is there. Play and Fade may be called before that,
 * since clip and grey remember the last values and Load applies them to the new figure. The
 * request is held until the next Load or the destruction of the component.
 */
using System.Collections;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.World;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.HeroStage;

/// <summary>Shows a hero alive inside a screen.</summary>
public sealed class LiveHero : StageView
{
    private IAssetRequest<Template>? request;
    private SceneObject? model;
    private Figure? figure;
    private string clip = FigureStateMachine.Idle;
    private float grey;

    /// <summary>Degrees; at 180 the hero looks straight at the viewer.</summary>
    public float Facing { get; set; } = 180;

    public void Show(SkinId id)
    {
        // Stops a load that is still running, so that the skin asked for last is the one shown.
        StopTasks();
        StartTask(Load(GameEngine.Module<IDatabasesModule>().Skins[id]));
    }

    /// <summary>Begins a clip of the figure, as soon as that is there.</summary>
    public void Play(string name)
    {
        clip = name;
        figure?.Play(name);
    }

    /// <summary>Takes its colours away, up to 1.</summary>
    public void Fade(float fraction)
    {
        grey = fraction;
        figure?.Material.SetFloat(Material.Grey, grey);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        request?.Unload();
    }

    private IEnumerator Load(SkinDatabaseEntry skin)
    {
        request?.Unload();
        request = GameEngine.Module<IAssetBundleModule>().GetAsset<Template>(skin.Prefab ?? throw new InvalidOperationException($"The skin {skin.Id} has no model."));
        yield return request;
        if (request.Asset is not { } template)
        {
            Platform.Log.Error($"The model {skin.Prefab} of the skin {skin.Id} cannot be loaded. {request.Error?.Message}");
            yield break;
        }

        // Only now, so that the old model stays in view while the new one loads, and also if that
        // fails.
        model?.DestroyNow();
        model = HeroModels.Place(template, skin, Set, Object.Layer, Facing);
        figure = model.GetInChildren<Figure>();
        Play(clip);
        Fade(grey);
    }
}
