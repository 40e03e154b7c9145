/*
 * Collects lines of text in the order in which things happen, so that a run of the board can be
 * read back. The nested modules take the place of the commands, statuses and voices and all write
 * to the one journal they are given.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Sample;

/// <summary>Writes down in order what the board does to pieces and what it tells the room, the statuses and the voices.</summary>
internal sealed class SampleJournal : UpdateEntityPositionEvent
{
    public List<string> Lines { get; } = [];

    public void Note(string line) => Lines.Add(line);

    public override void SendEvent(PlayerId owner, EntityId id, int tile) => Note($"player {owner.Id} reports {tile}");

    internal sealed class Room(SampleJournal journal) : SampleModule<ICommandModule>, ICommandModule
    {
        /// <summary>
        /// Whatever command is asked for, the journal itself is the answer, so the cast fails for a
        /// T that it does not derive from or implement.
        /// </summary>
        public T GetCommand<T>()
            where T : class => (T)(object)journal;
    }

    internal sealed class Statuses(SampleJournal journal) : SampleModule<IStatusModule>, IStatusModule
    {
        public FrameTask EntityMoved(EntityId moverId) => StartCoroutine(React());

        private IEnumerator React()
        {
            // Written when the coroutine runs, so its place among the lines shows when the board
            // let the statuses react.
            journal.Note("statuses");
            yield break;
        }
    }

    internal sealed class Voices(SampleJournal journal) : SampleModule<ISfxModule>, ISfxModule
    {
        public void RaiseEvent(VoEventId eventId, EntityDefinitionId definitionId) => journal.Note($"voice {eventId.Name}");
    }
}
