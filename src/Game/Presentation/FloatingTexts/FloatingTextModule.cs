/*
 * Shows texts over entities, HUD elements or fixed points. AddFloatingText either joins the queue
 * that exists for a target and offset, or makes one and starts PlayInTurn, which shows the texts
 * one by one and removes the queue when it runs out. So a queue in the dictionary stands for a
 * coroutine that serves it. Once the configuration and the template are loaded, status events lead
 * through AnnounceStart or AnnounceEnd and Announce into the same queues.
 */
using System.Collections;
using System.Numerics;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Engine.Templates;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Core.Objects;
using Fennow.Game.Match;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.Hud;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.FloatingTexts;

/// <summary>Keeps a queue for each thing over which texts rise, and announces the statuses that come and go.</summary>
public sealed class FloatingTextModule(AssetPath configPath) : BaseGameplayModule(configPath), IFloatingTextModule
{
    /// <summary>
    /// Texts over one target at offsets 1 and 2 are in two queues and may rise together.
    /// </summary>
    private readonly Dictionary<(Transform Target, float Offset), Queue<(string Text, FloatingTextType Type)>> floatingTextsQueues = [];
    private Dictionary<EUserActionError, string> errorsLoc = [];
    private Template? template;

    public override string Id => nameof(IFloatingTextModule);

    public void AddFloatingText(EntityId entityId, string text, FloatingTextType type, float offset = 1)
    {
        if (EntityModule.GetEntityInstance(entityId) is { } instance)
        {
            AddFloatingText(instance.Visual.Transform, text, type, offset);
        }
    }

    public void AddFloatingText(Transform anchor, string text, FloatingTextType type, float offset)
    {
        if (floatingTextsQueues.TryGetValue((anchor, offset), out var queue))
        {
            queue.Enqueue((text, type));
        }
        else if (IHud.Current is not null)
        {
            // Entered in the dictionary before the coroutine starts, since PlayInTurn removes the
            // entry when it ends.
            floatingTextsQueues.Add((anchor, offset), queue = new([(text, type)]));
            StartCoroutine(PlayInTurn(anchor, offset, queue));
        }
    }

    /// <summary>
    /// Without a target the anchor keeps to the given point, and the text skips the queues: two at
    /// one point may overlap.
    /// </summary>
    public void AddFloatingText(Vector2 viewportPoint, string text, FloatingTextType type) => Play(new FloatingTextAnchor(null, 0, viewportPoint), text, type);

    public string GetErrorLoc(EUserActionError error) => GameEngine.Platform.Texts[errorsLoc[error]];

    public void Clear()
    {
        foreach (var queue in floatingTextsQueues.Values)
        {
            // Emptied but left in the dictionary: its coroutine may be waiting, and removes the
            // entry itself when it finds nothing more.
            queue.Clear();
        }

        IHud.Current?.FloatingTextContainer.DestroyChildren();
    }

    public override void OnDisable()
    {
        base.OnDisable();
        Clear();
        // An entry left here without its coroutine would take in later texts and never show them.
        floatingTextsQueues.Clear();
    }

    protected override IEnumerator Initialize_Internal()
    {
        AssetPath? path = null;
        yield return LoadConfig<FloatingTextModuleConfig>(config =>
            (path, errorsLoc) = (config.FloatingTextModel, config.ErrorsLoc.ToDictionary(static entry => entry.Error, static entry => entry.Description)));
        yield return LoadAsset<Template>(path, loaded => template = loaded);
        StatusModule.OnStatusAddedEvent.AddListener((status, owner) => StartCoroutine(AnnounceStart(status, owner)));
        StatusModule.OnStatusRemovedEvent.AddListener((status, owner) => StartCoroutine(AnnounceEnd(status, owner)));
    }

    private IEnumerator AnnounceStart(StatusDataId status, EntityId owner)
    {
        // A hireling has its first status before it drops onto the board.
        while (EntityModule.GetEntityInstance(owner) is { Visual.IsAloft: true })
        {
            // The loop also ends when the entity is gone; AddFloatingText then finds no instance
            // and shows nothing.
            yield return null;
        }

        Announce(status, owner, static name => $"+ {name}");
    }

    private IEnumerator AnnounceEnd(StatusDataId status, EntityId owner)
    {
        // One that is renewed makes way for itself, and has not ended.
        yield return null;
        if (!StatusModule.HasStatus(owner, status))
        {
            // Grey, since a name alone would seem to tell how the unit is now.
            Announce(status, owner, static name => $"<color=silver><size=160%>-</size> {name}</color>");
        }
    }

    private void Announce(StatusDataId status, EntityId owner, Func<string, string> news)
    {
        var data = Databases.Status[status].StatusData;
        // Holds back a status only if it is marked so and its bearer belongs to the remote player;
        // on the local player's own units it is announced.
        var isSecret = data.ShowForLocalPlayerOnly && EntityModule.GetPlayerId(owner) == PlayerModule.RemotePlayerId;
        if (data.Title.Length > 0 && !isSecret)
        {
            AddFloatingText(owner, news($"<sprite name=\"{data.IconId}\"> {GameEngine.Platform.Texts[data.Title]}"), data.TitleType);
        }
    }

    private IEnumerator PlayInTurn(Transform target, float offset, Queue<(string Text, FloatingTextType Type)> queue)
    {
        var anchor = new FloatingTextAnchor(target, offset);
        // Without a HUD or a template Play returns null; the loop ends and the texts still waiting
        // are dropped with the queue.
        while (queue.TryDequeue(out var next) && Play(anchor, next.Text, next.Type) is { } item)
        {
            // Read after Play, which stretches it: with the defaults, 20 letters take 2 seconds
            // instead of 1, and the next text waits 0.5 seconds instead of 0.25.
            yield return new WaitForSeconds(item.NextAllowedTreshold, IsRealTime: true);
        }

        floatingTextsQueues.Remove((target, offset));
    }

    private FloatingTextItem? Play(FloatingTextAnchor anchor, string text, FloatingTextType type)
    {
        var item = IHud.Current is { } hud ? template?.Instantiate<FloatingTextItem>(GameEngine.Platform, hud.FloatingTextContainer.Object) : null;
        item?.Play(anchor, text, type);
        return item;
    }
}
