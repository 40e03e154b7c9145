using Fennow.Server.Hosting;

namespace Fennow.Server.Storage;

/// <summary>What somebody wants to change, from the queue to the answer.</summary>
internal abstract class Change
{
    /// <exception cref="Exception">The failure has undone everything that is written together; one of this change alone is kept for the answer.</exception>
    public abstract void CarryOut(Connection writer, PlayerDocuments documents, PlayerCache cache);

    /// <summary>Now that all is stored, others hear of it, and then whoever asked.</summary>
    public abstract void Finish();

    public abstract void Fail(Exception cause);
}

internal sealed class Change<T>(Func<Transaction, Answer<T>> change) : Change
    where T : class
{
    private readonly TaskCompletionSource<Answer<T>> answer = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private Answer<T> given;
    private Transaction? kept;
    private Exception? failure;

    public Task<Answer<T>> Answer => answer.Task;

    public override void CarryOut(Connection writer, PlayerDocuments documents, PlayerCache cache)
    {
        writer.Execute("SAVEPOINT change");
        try
        {
            var state = new Transaction(writer, documents, cache);
            given = change(state);
            if (given.Refusal is null)
            {
                state.SavePlayers();
                kept = state;
            }
        }
        catch (Exception own) when (writer.IsInTransaction)
        {
            failure = own;
        }

        if (kept is null)
        {
            writer.Execute("ROLLBACK TO change");
        }

        writer.Execute("RELEASE change");
    }

    public override void Finish()
    {
        try
        {
            kept?.TellOthers();
        }
        catch (Exception untold)
        {
            failure = untold;
        }

        if (failure is null)
        {
            answer.SetResult(given);
        }
        else
        {
            answer.SetException(failure);
        }
    }

    public override void Fail(Exception cause) => answer.SetException(cause);
}
