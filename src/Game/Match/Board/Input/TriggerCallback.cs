using Fennow.Engine.UI;

namespace Fennow.Game.Match.Board.Input;

/// <summary>Whom an <see cref="InputTrigger"/> tells of one kind of event.</summary>
public sealed record TriggerCallback(PointerEventKind Type, Action<PointerEvent> Callback);
