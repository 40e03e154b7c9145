using System.Collections.Concurrent;

namespace Fennow.Engine;

/// <summary>Where other threads leave what the game's own thread has to do in its next frame.</summary>
public sealed class AnswerQueue(Log log)
{
    private readonly ConcurrentQueue<Action> answers = new();

    public void Post(Action answer) => answers.Enqueue(answer);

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
