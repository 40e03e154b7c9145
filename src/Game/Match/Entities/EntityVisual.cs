using System.Collections;
using Fennow.Engine.Objects;
using Fennow.Game.Match.Board;

namespace Fennow.Game.Match.Entities;

/// <summary>Stands at the root of a piece's model and shows how the piece gets from tile to tile.</summary>
public abstract class EntityVisual : Component
{
    public abstract EntityInstance Instance { get; }

    /// <summary>Sets out; a flyer takes off.</summary>
    public abstract IEnumerator OnMoveStart(EMovementType movementType);

    public abstract IEnumerator Move(int from, int to);

    /// <summary>Slides without turning.</summary>
    public abstract IEnumerator Shove(int from, int to);

    public abstract void Teleport(int to);

    /// <summary>Comes to rest, however the move ended; a flyer lands.</summary>
    public abstract IEnumerator OnMoveInterrupted(EMovementType movementType);
}
