using System.Collections;
using System.Numerics;
using Fennow.Engine.Animation;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;
using Fennow.Engine.World;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Definitions;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.HeroStage;

/// <summary>Shows one skin of a hero behind the menus, by day or by night as the skin is, and lets it stir now and then.</summary>
public sealed class MainMenuHero3DStage : Component
{
    /// <summary>The layer "3D UI", which only the stage's camera draws.</summary>
    public const int ModelLayer = 8;

    private const float ShortestRest = 10;
    private const float LongestRest = 20;
    private const float Drop = 110;

    private IAssetRequest<Template>? activeRequest;
    private SceneObject? activeModel;
    private SkinId currentSkinId = SkinId.Invalid;

    public required SceneObject LoadingWrapper { get; set; }

    public required SceneObject ModelAnchor { get; set; }

    public RenderCameraSetting[] CameraSettings { get; set; } = [];

    /// <summary>Further factors, for the few skins that are much wider than their hero's others.</summary>
    public Dictionary<SkinId, float> SkinScales { get; set; } = [];

    /// <summary>Degrees by which every model is turned; at 180 it looks straight at the viewer.</summary>
    public float Facing { get; set; } = 180;

    public required SceneObject DayBackground { get; set; }

    public required SceneObject NightBackground { get; set; }

    /// <summary>Stands behind the menus while neither of the other two does.</summary>
    public required SceneObject PlainBackground { get; set; }

    /// <summary>Greets each new model.</summary>
    public required ParticleEmitter Arrival { get; set; }

    /// <summary>The sets and the hero, which hang from the upper edge of the screen.</summary>
    public List<RectTransform> Pictures { get; } = [];

    public required SceneObject Valance { get; set; }

    private IDatabasesModule DatabaseModule => field ??= GameEngine.Module<IDatabasesModule>();

    private IAssetBundleModule AssetBundleModule => field ??= GameEngine.Module<IAssetBundleModule>();

    /// <summary>Nothing happens for the skin that is shown or loading already.</summary>
    public void Set(SkinId skinId)
    {
        if (skinId != currentSkinId)
        {
            Clear();
            currentSkinId = skinId;
            StartTask(Load(skinId));
        }
    }

    public void SetLowered(bool isLowered)
    {
        Valance.SetActive(isLowered);
        Pictures.ForEach(picture => picture.AnchoredPosition = new Vector2(0, isLowered ? -Drop : 0));
    }

    public void EnableRendering() => ModelAnchor.SetActive(true);

    public void DisableRendering(bool destroyModel)
    {
        ModelAnchor.SetActive(false);
        if (destroyModel)
        {
            Clear();
        }
    }

    public RenderCameraSetting GetCameraSetting(EntityDefinitionId definitionId) =>
        Array.Find(CameraSettings, setting => setting.EntityDefinition == definitionId) ?? new RenderCameraSetting();

    protected override void OnCreated() => ModelAnchor.SetActive(false);

    protected override void OnDestroyed() => activeRequest?.Unload();

    private void Clear()
    {
        StopTasks();
        activeModel?.DestroyNow();
        activeRequest?.Unload();
        (activeModel, activeRequest, currentSkinId) = (null, null, SkinId.Invalid);
        LoadingWrapper.SetActive(false);
        ShowBackground(EClockCycle.None);
    }

    private void ShowBackground(EClockCycle cycle)
    {
        DayBackground.SetActive(cycle == EClockCycle.Day);
        NightBackground.SetActive(cycle == EClockCycle.Night);
        PlainBackground.SetActive(cycle == EClockCycle.None);
    }

    private IEnumerator Load(SkinId skinId)
    {
        var skin = DatabaseModule.Skins[skinId];
        var request = activeRequest = AssetBundleModule.GetAsset<Template>(skin.Prefab ?? throw new InvalidOperationException($"The skin {skinId} has no model."));
        ShowBackground(skin.ClockCycle);
        if (!request.Complete)
        {
            LoadingWrapper.SetActive(true);
            yield return request;
        }

        if (request.Asset is not { } template)
        {
            // Empty again, so that the next call for this skin tries anew.
            Platform.Log.Error($"The model {skin.Prefab} of the skin {skinId} cannot be loaded. {request.Error?.Message}");
            Clear();
            yield break;
        }

        activeModel = Place(template, skin);
        LoadingWrapper.SetActive(false);
        Arrival.Play();
        StartTask(IdleBreak(activeModel));
    }

    private SceneObject Place(Template template, SkinDatabaseEntry skin)
    {
        var model = HeroModels.Place(template, skin, ModelAnchor, ModelLayer, Facing);
        var setting = GetCameraSetting(skin.HeroEntityId);
        (model.Transform.Position, model.Transform.LocalScale) = (setting.Position, setting.Scale * SkinScales.GetValueOrDefault(skin.Id, 1));
        return model;
    }

    /// <summary>Runs until the stage is cleared.</summary>
    private IEnumerator IdleBreak(SceneObject model)
    {
        List<Animator> animators = [];
        model.GetAll(animators, includeInactive: true);
        while (true)
        {
            // Counted down here, since a wait of its own length would be allocated each time.
            for (var rest = double.Lerp(ShortestRest, LongestRest, Platform.CosmeticRandom.NextDouble()); rest > 0; rest -= Platform.Clock.FrameTime)
            {
                yield return null;
            }

            var weight = Platform.CosmeticRandom.NextSingle();
            foreach (var animator in animators)
            {
                if (animator.IsRunning)
                {
                    animator.SetFloat("IdleBreakWeight", weight);
                    animator.SetTrigger("PlayIdleBreak");
                }
            }
        }
    }
}
