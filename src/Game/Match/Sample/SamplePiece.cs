/*
 * Moves the figure of a piece over the board and holds the few values that the board's rules ask
 * for. The board drives the movement through the overridden methods, which return coroutines that
 * slide the Transform from frame to frame. Init has to come before anything that uses the Id or
 * the Tile, since both rest on the Entity.
 */
using System.Collections;
using System.Numerics;
using Fennow.Engine.World;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Sample;

/// <summary>A piece of the <see cref="SampleMatch"/>: its figure, and as much of its rules as the board asks about.</summary>
public sealed class SamplePiece : EntityVisual
{
    private const float WalkSpeed = 3.6f;
    private const float ShoveSpeed = 7;
    private const float FlightHeight = 0.8f;
    private const float ClimbSpeed = 3;

    public required Figure Figure { get; set; }

    public Entity Entity { get; private set; }

    public EntityId Id => Entity.Id;

    public int Tile => GridModule.GetEntityTile(Id);

    public override EntityInstance Instance => new(Id, this);

    public EMovementType MovementType { get; set; }

    public int MoveRange { get; set; }

    public int GuardRange { get; set; }

    public bool IsDead { get; set; }

    public bool IsRooted { get; set; }

    /// <summary>Unlike roots, this also holds it against a shove.</summary>
    public bool IsAnchored { get; set; }

    private static IGridModule GridModule => GamePlayEngine.Module<IGridModule>();

    /// <summary>
    /// Null until Init, hence the conditional calls.
    /// </summary>
    private Action<string>? Note { get; set; }

    /// <summary>The square around it, without its own tile.</summary>
    public int[] TilesWithin(int range)
    {
        // A range of 1 gives the span -1, 0, 1 and so nine offsets, of which the filter drops the
        // piece's own tile. A range of 0 leaves nothing.
        var span = Enumerable.Range(-range, 2 * range + 1).ToArray();
        return GridModule.GetTilePattern(Tile, [.. span.SelectMany(y => span.Select(x => new Point(x, y)))], tile => tile != Tile);
    }

    /// <summary>
    /// The height is dropped, so that the figure turns but does not tilt.
    /// </summary>
    public void Face(Vector3 direction) => Transform.Rotation = Rotations.Look(direction with { Y = 0 });

    public override IEnumerator OnMoveStart(EMovementType movementType)
    {
        // This method is no iterator: the note and the animation come with the call itself, and
        // only the climb waits for the coroutine to run. A flyer rises to 0.8 in about 0.27
        // seconds.
        Note?.Invoke("set out");
        Figure.Play(movementType == EMovementType.FLY ? "fly" : "walk");
        return SlideTo(Transform.Position with { Y = movementType == EMovementType.FLY ? FlightHeight : 0 }, ClimbSpeed);
    }

    public override IEnumerator Move(int from, int to)
    {
        Face(GridModule.IndexToWorld(to) - GridModule.IndexToWorld(from));
        return SlideTo(Over(to), WalkSpeed);
    }

    /// <summary>
    /// Unlike Move it does not turn the figure, which keeps facing as it did while it is pushed.
    /// </summary>
    public override IEnumerator Shove(int from, int to) => SlideTo(Over(to), ShoveSpeed);

    public override void Teleport(int to) => Transform.Position = Over(to);

    public override IEnumerator OnMoveInterrupted(EMovementType movementType)
    {
        // As this is an iterator, the note is written when the coroutine first runs, not at the
        // call.
        Note?.Invoke("rest");
        // A walker is already at height 0, so this takes no frame and the idle animation follows
        // at once.
        yield return SlideTo(Transform.Position with { Y = 0 }, ClimbSpeed);
        Figure.Play("idle");
    }

    internal void Init(Entity entity, SampleJournal journal) => (Entity, Note) = (entity, journal.Note);

    /// <summary>
    /// Keeps the present height, so that a flyer stays in the air from tile to tile until
    /// OnMoveInterrupted lowers it.
    /// </summary>
    private Vector3 Over(int tile) => GridModule.IndexToWorld(tile) with { Y = Transform.Position.Y };

    private IEnumerator SlideTo(Vector3 end, float speed)
    {
        var start = Transform.Position;
        var distance = Vector3.Distance(start, end);
        // Counts the distance covered, not the time. Over a distance of 1 at speed 3.6 with frames
        // of 0.1 s it reaches 0.36, 0.72 and 1.08, and the third step lands exactly on the end
        // instead of past it. A distance of 0 skips the loop, and with it the division.
        for (var done = 0f; done < distance;)
        {
            yield return null;
            done += speed * (float)Platform.Clock.FrameTime;
            Transform.Position = done < distance ? Vector3.Lerp(start, end, done / distance) : end;
        }
    }
}
