using System.Collections;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sound;

/// <summary>Looks up what a kind of character says to an event, and plays it. Of several fitting rows the first holds.</summary>
public sealed class SfxModule(AssetPath configPath) : BaseModule(configPath), ISfxModule
{
    /// <summary>How many times a character keeps a line of its routine to itself before it says it again.</summary>
    private const int FewestSilences = 1, MostSilences = 2;

    /// <summary>Seconds after a line in which nobody else calls out a spell or speaks of routine.</summary>
    private const double Breath = 1;

    private readonly Dictionary<SoundId, int> silencesLeft = [];
    private double lastLine = -Breath;
    private Dictionary<EntityDefinitionId, SfxData[]> rows = [];

    public override string Id => nameof(ISfxModule);

    public override long InitTimeout => -1;

    public void RaiseEvent(VoEventId eventId, EntityDefinitionId definitionId) => Play(definitionId, eventId, spellId: null);

    public void RaiseCastEvent(EntityDefinitionId definitionId, SpellId spellId) => Play(definitionId, VoEventId.castSpell, spellId);

    protected override IEnumerator Initialize_Internal() => LoadConfig<SfxModuleConfig>(config =>
        rows = config.SfxData.GroupBy(static row => row.EntityDefinitionId).ToDictionary(static group => group.Key, static group => group.ToArray()));

    private void Play(EntityDefinitionId definitionId, VoEventId eventId, SpellId? spellId)
    {
        var row = Array.Find(rows.GetValueOrDefault(definitionId, []), row => row.EventId == eventId && (spellId is null || row.SpellId == spellId));
        var now = GameEngine.Platform.Clock.RealTime;
        var wouldInterrupt = (row?.IsRoutine == true || spellId is not null) && now - lastLine < Breath;
        if (row is { SoundId.IsValid: true } && !wouldInterrupt && !(row.IsRoutine && StaysSilent(row.SoundId)))
        {
            lastLine = now;
            GameEngine.Module<ISoundModule>().PlaySound(row.SoundId);
        }
    }

    private bool StaysSilent(SoundId line)
    {
        var left = silencesLeft.GetValueOrDefault(line);
        silencesLeft[line] = left > 0 ? left - 1 : GameEngine.Platform.CosmeticRandom.Next(FewestSilences, MostSilences + 1);
        return left > 0;
    }
}
