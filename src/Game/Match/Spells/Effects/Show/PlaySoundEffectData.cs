/*
 * Pairs a sound's id and arguments with the handler that passes both on to the sound module;
 * neither caster nor target is looked at, and nothing waits for the sound to end.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Spells.Effects.Show;

/// <summary>Plays a sound.</summary>
public sealed class PlaySoundEffectData : SpellEffectData<PlaySoundEffect>
{
    public SoundId SoundId { get; init; } = SoundId.Invalid;

    public SoundArguments Args { get; init; } = new();
}

public sealed class PlaySoundEffect : InstantSpellEffect<PlaySoundEffectData>
{
    protected override void Apply(PlaySoundEffectData data, SpellEffectArgs args) => GameEngine.Module<ISoundModule>().PlaySound(data.SoundId, data.Args);
}
