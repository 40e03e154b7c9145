namespace Fennow.Server.Accounts;

/// <summary>What a token stands for: a player, or the accounts among which somebody still has to choose.</summary>
public sealed record Session(int Player, IReadOnlyList<string> Choices)
{
    public bool HasPlayer => Player != 0;
}
