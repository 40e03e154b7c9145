/*
 * Loads the emotes from the module's config and links their commands with the display. SendEmote
 * only sends the command; the bubble appears when ShowEmote is called with the sender and raises
 * EmoteShown. Until the config is loaded the list is empty and each emote counts as unknown.
 */
using System.Collections;
using Fennow.Game.Content;
using Fennow.Game.Core.Events;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Services.Analytics.Events;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Flow.Emotes;

/// <inheritdoc cref="IEmoteModule"/>
public sealed class EmoteModule(AssetPath configPath, ICommandModule commandModule) : BaseGameplayModule(configPath), IEmoteModule
{
    private OrderedDictionary<EmoteId, EmoteDefinition> emoteDefinitions = [];

    public UEventHandler<PlayerId, EmoteDefinition> EmoteShown { get; } = new();

    public override string Id => nameof(IEmoteModule);

    public IReadOnlyList<EmoteDefinition> Emotes => emoteDefinitions.Values;

    public void SendEmote(EmoteId emote) => commandModule.GetCommand<EmoteEvent>().SendEvent(emote);

    public void ShowEmote(PlayerId sender, EmoteId emote)
    {
        if (!emoteDefinitions.TryGetValue(emote, out var definition))
        {
            return;
        }

        // Tracks only the local player's own emotes, not those received from the opponent.
        if (sender == PlayerModule.LocalPlayerId)
        {
            Analytics.TrackEvent(new AnalyticEmojiEvent(definition.Id));
        }

        EmoteShown.RaiseSafely(sender, definition);
    }

    /// <summary>
    /// The ordered dictionary keeps the config's order for the menu and allows lookup by id. Each
    /// id may occur only once, since a duplicate makes the constructor throw.
    /// </summary>
    protected override IEnumerator Initialize_Internal() =>
        LoadConfig<EmoteModuleConfig>(config => emoteDefinitions = new(config.Emotes.Select(emote => KeyValuePair.Create(emote.Id, emote))));
}
