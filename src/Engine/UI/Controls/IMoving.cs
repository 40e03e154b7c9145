namespace Fennow.Engine.UI;

/// <summary>Something that moves by itself for a while, such as a button that settles or a list that rolls out.</summary>
internal interface IMoving
{
    /// <returns>Whether it goes on in the next frame.</returns>
    bool Move(float seconds);
}

/// <summary>Asks only those that are moving, so that what rests costs nothing.</summary>
internal sealed class MotionList
{
    private readonly List<IMoving> moving = [];

    public void Start(IMoving started)
    {
        if (!moving.Contains(started))
        {
            moving.Add(started);
        }
    }

    public bool Contains(IMoving tested) => moving.Contains(tested);

    public void Advance(float seconds)
    {
        for (var i = moving.Count - 1; i >= 0; i--)
        {
            if (!moving[i].Move(seconds))
            {
                moving.RemoveAt(i);
            }
        }
    }
}
