/*
 * Groups the configured rows by character when the config loads, so that an event searches only
 * that character's rows. Both public calls go through Play, which hands the found sound to the
 * sound module; before loading, or for an unknown character, nothing is heard.
 */
using System.Collections;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sound;

/// <summary>Looks up what a kind of character says to an event, and plays it. Of several fitting rows the first holds.</summary>
public sealed class SfxModule(AssetPath configPath) : BaseModule(configPath), ISfxModule
{
    private Dictionary<EntityDefinitionId, SfxData[]> rows = [];

    public override string Id => nameof(ISfxModule);

    public override long InitTimeout => -1;

    public void RaiseEvent(VoEventId eventId, EntityDefinitionId definitionId) => Play(definitionId, eventId, spellId: null);

    public void RaiseCastEvent(EntityDefinitionId definitionId, SpellId spellId) => Play(definitionId, VoEventId.castSpell, spellId);

    protected override IEnumerator Initialize_Internal() => LoadConfig<SfxModuleConfig>(config =>
        rows = config.SfxData.GroupBy(static row => row.EntityDefinitionId).ToDictionary(static group => group.Key, static group => group.ToArray()));

    private void Play(EntityDefinitionId definitionId, VoEventId eventId, SpellId? spellId)
    {
        // Without a spell the event alone decides; for a cast the row's spell must match too. If
        // the first match has an invalid sound, no later row is tried.
        var row = Array.Find(rows.GetValueOrDefault(definitionId, []), row => row.EventId == eventId && (spellId is null || row.SpellId == spellId));
        if (row is { SoundId.IsValid: true })
        {
            GameEngine.Module<ISoundModule>().PlaySound(row.SoundId);
        }
    }
}
