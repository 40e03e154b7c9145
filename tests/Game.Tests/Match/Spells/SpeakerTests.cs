/*
 * Plays a spell on two connected clients, once in the turn of each, and compares what the two have
 * sent to the room. The cast is always made on the first client; the reports have to come from the
 * one whose turn it is, and the other has to stay silent. In the end both must agree on the state.
 */
using System.Text.RegularExpressions;
using Fennow.Game.Match.Spells;
using Fennow.Game.Match.Spells.Effects.Board;
using Fennow.Protocol.Match.Commands;

namespace Fennow.Game.Tests.Match.Spells;

/// <summary>Both clients run every effect; only the one whose turn it is tells the room.</summary>
public sealed class SpeakerTests
{
    /// <summary>
    /// The reports are compared as one text, so their order and number count: ManaBite has to tell
    /// of mana twice.
    /// </summary>
    [Theory]
    [InlineData("SunBolt", "d4", "Health")]
    [InlineData("RimeKingsBite", "d4", "Health Statuses")]
    [InlineData("MadGnome", "d5", "CreateEntity Statuses")]
    [InlineData("FireTrap", "d5", "CreateEntity")]
    [InlineData("Test", "d5", "CreateEntity")]
    [InlineData("Amnesia", "c4", "Health LockDeckCard")]
    [InlineData("InTheDarkOfDay", "c4", "Health ChangeTime")]
    [InlineData("ManaBite", "d4", "Health Mana Mana")]
    [InlineData("ProtectTheGate", "c3", "Position Health")]
    [InlineData("BornReady", "c3", "Actions Health")]
    [InlineData("PickItUp", "c4", "Health PickCollectable Statuses DestroyEntity")]
    [InlineData("Kamikaze", "c3", "Statuses Health Health DestroyEntity")]
    public void Each_report_is_sent_once_by_the_speaker_whoever_casts(string spell, string on, string reports)
    {
        foreach (var isOurTurn in new[] { true, false })
        {
            using var clients = Arena.OnTwoClients();
            // NextTurn hands back the first client after passing the turn, so in the second case
            // it listens.
            var (speaker, listener) = isOurTurn ? (clients.First, clients.Second) : (clients.Second, clients.First.NextTurn());
            foreach (var match in new[] { speaker, listener })
            {
                // Cleared last, so that only reports of the cast itself are counted.
                match.WithSpell(new SpellDefinition { SpellEffects = [new CreateEntityEffectData { ToCreateId = new("RockDefinition") }] }).Sent.Clear();
            }

            clients.First.Cast(spell, on);

            Assert.Equal((reports, ""), (ReportsOf(speaker), ReportsOf(listener)));
            clients.AssertAgree();
        }
    }

    /// <summary>
    /// The cast command is left out, and the rest is cut down to its core:
    /// UpdateEntityHealthCommandDto would become "Health".
    /// </summary>
    private static string ReportsOf(DrawnMatch match) => string.Join(' ', match.Sent
        .Where(static command => command is not CastSpellCommandDto)
        .Select(static command => Regex.Replace(command.GetType().Name, "^Update(Entity)?|(Command)?Dtos?$", "")));
}
