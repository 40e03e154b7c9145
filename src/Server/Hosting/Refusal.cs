namespace Fennow.Server.Hosting;

/// <summary>Why a request is not granted. A refusal changes nothing.</summary>
/// <param name="Code">For programs.</param>
/// <param name="Message">For people who read a log.</param>
public sealed record Refusal(int Status, string Code, string Message)
{
    public static readonly Refusal Unauthorized = new(401, "UNAUTHORIZED", "The session is not known");
    public static readonly Refusal Forbidden = new(403, "FORBIDDEN", "This belongs to another player");
    public static readonly Refusal NotFound = new(404, "NOT_FOUND", "There is nothing here");
    public static readonly Refusal UsernameTaken = new(409, "USERNAME_TAKEN", "Another player has this name");
    public static readonly Refusal TooLarge = new(413, "INVALID_VALUE", "The request is too large");
    public static readonly Refusal InvalidValue = new(422, "INVALID_VALUE", "A value is not possible here");
    public static readonly Refusal NotOwned = new(422, "NOT_OWNED", "The player does not own this");
    public static readonly Refusal NotEnoughCurrency = new(422, "NOT_ENOUGH_CURRENCY", "The player cannot pay this");
    public static readonly Refusal NotReady = new(422, "NOT_READY", "It is too early for this");
    public static readonly Refusal AlreadyDone = new(422, "ALREADY_DONE", "This has been done before");
    public static readonly Refusal TooManyPlayers = new(429, "TOO_MANY_PLAYERS", "Too many new players have come");
    public static readonly Refusal Failed = new(500, "INTERNAL_ERROR", "The services have failed");

    /// <summary>For the clans' and friends' errors, which the game tells apart by their names.</summary>
    public static Refusal Of(Enum error) => new(422, error.ToString(), "The rules of clans and friends do not allow this");
}
