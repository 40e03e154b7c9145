/*
 * Hands the sound and arguments from the data straight to the sound module, whoever the caster or
 * target is.
 */
using Fennow.Game.Core.Modules;
using Fennow.Game.Presentation.Sound;

namespace Fennow.Game.Match.Spells.Effects.Show;

/// <inheritdoc cref="PlaySoundEffectData"/>
public sealed class PlaySoundEffect : InstantSpellEffect<PlaySoundEffectData>
{
    protected override void Apply(PlaySoundEffectData data, SpellEffectArgs args) => GameEngine.Module<ISoundModule>().PlaySound(data.SoundId, data.Args);
}
