/*
 * Looks at the keyboard in each frame and has the sound effects module raise a voice event for
 * each matching key. The speaker and the spell are read from their fields at the moment of the
 * press, so a changed id counts from the next press on.
 */
using System.Collections.Immutable;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Diagnostics.Inspector;

/// <summary>While its switch is on, the keys 1 to 6 let a character say its lines, and 7 what it says to a spell.</summary>
public sealed class DebugEventSfx : Component, IUpdated
{
    /// <summary>
    /// The order is the assignment of keys: hurt is on 1 and spawnMenu on 6. A seventh entry would
    /// share Digit7 with the spell line below.
    /// </summary>
    private static readonly ImmutableArray<VoEventId> lines =
        [VoEventId.hurt, VoEventId.killingBlow, VoEventId.move, VoEventId.select, VoEventId.spawnGame, VoEventId.spawnMenu];

    public required Toggle VoiceKeys { get; set; }

    public required InputField DefinitionId { get; set; }

    public required InputField SpellId { get; set; }

    private static ISfxModule SfxModule => GameEngine.Module<ISfxModule>();

    private EntityDefinitionId Speaker => new(DefinitionId.Value);

    public void Update()
    {
        if (!VoiceKeys.IsOn || !GameEngine.IsInitialized)
        {
            return;
        }

        for (var i = 0; i < lines.Length; i++)
        {
            // This relies on the digit keys following each other in Key: index 2 gives Digit3, and
            // so the move line.
            if (Platform.Input.IsPressed(Key.Digit1 + i))
            {
                SfxModule.RaiseEvent(lines[i], Speaker);
            }
        }

        if (Platform.Input.IsPressed(Key.Digit7))
        {
            SfxModule.RaiseCastEvent(Speaker, new SpellId(SpellId.Value));
        }
    }
}
