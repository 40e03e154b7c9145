namespace Fennow.Game.Tests.Match.Spells;

/// <summary>The same match on the clients of player 1 and player 2.</summary>
internal sealed record TwoClients(DrawnMatch First, DrawnMatch Second) : IDisposable
{
    public void AssertAgree() => Assert.Equal(First.Board, Second.Board);

    public void Dispose()
    {
        using (First)
        {
            Second.Dispose();
        }
    }
}
