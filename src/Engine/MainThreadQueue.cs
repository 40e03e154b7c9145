using System.Collections.Concurrent;

namespace Fennow.Engine;

/// <summary>Where other threads leave what the game's own thread has to do in its next frame.</summary>
public sealed class MainThreadQueue(Log log)
{
    private readonly ConcurrentQueue<Action> answers = new();
    private readonly List<Task> expected = [];

    /// <summary>Whether work on another thread has yet to leave its answer.</summary>
    public bool IsExpecting => expected.Exists(static work => !work.IsCompleted);

    public void Post(Action answer) => answers.Enqueue(answer);

    /// <summary>Does work on another thread and hands its result over in the frame after its end.</summary>
    public void Expect<T>(Func<Task<T>> work, Action<T> answer)
    {
        expected.RemoveAll(static earlier => earlier.IsCompleted);
        expected.Add(Task.Run(async () =>
        {
            try
            {
                var result = await work();
                Post(() => answer(result));
            }
            catch (Exception error)
            {
                Post(() => log.Exception(error));
            }
        }));
    }

    /// <summary>
    /// For whoever moves the clock by hand: called before each frame, it makes every expected answer take one frame,
    /// so that no time-out of the game runs away from the real network. False when the patience ran out.
    /// </summary>
    public bool WaitForExpected(TimeSpan patience) => !IsExpecting || Task.WaitAll([.. expected], patience);

    internal void RunAll()
    {
        // What an answer posts itself waits for the next frame, so that this ends.
        for (var left = answers.Count; left > 0 && answers.TryDequeue(out var answer); left--)
        {
            try
            {
                answer();
            }
            catch (Exception error)
            {
                log.Exception(error);
            }
        }
    }
}
