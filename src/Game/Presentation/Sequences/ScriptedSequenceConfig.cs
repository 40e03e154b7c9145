using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Sequences;

/// <summary>One configured sequence of each class; each run is a copy of it.</summary>
public sealed record ScriptedSequenceConfig(IReadOnlyList<SequenceEntry> Sequences);

/// <param name="Id">By which spells name it.</param>
public sealed record SequenceEntry(SequenceId Id, BaseScriptedSequence Sequence);
