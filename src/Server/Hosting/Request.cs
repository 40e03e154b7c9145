using System.Globalization;
using Fennow.Protocol.Backend;
using Fennow.Server.Accounts;
using Fennow.Server.Players;
using Fennow.Server.Storage;
using Microsoft.AspNetCore.Http;

namespace Fennow.Server.Hosting;

/// <summary>One request of a player whose session is known.</summary>
public sealed class Request(HttpContext context, WebCallInfo route, Transaction state, Session session)
{
    public Transaction State => state;

    public Session Session => session;

    public string Token => Sessions.TokenIn(context.Request.Headers.Authorization);

    /// <summary>The acting player, always by the session and never by what the request says.</summary>
    public Player Player => state.Player(session.Player)
        ?? throw new InvalidOperationException($"The session names player {session.Player}, who does not exist");

    /// <summary>The acting player's name and trophies, without reading the whole document.</summary>
    public Profile Profile => Profile.Find(state, session.Player)
        ?? throw new InvalidOperationException($"The session names player {session.Player}, who has no profile");

    /// <summary>A parameter of the route by its number there; nothing when the request has none.</summary>
    public string? Text(int parameter)
    {
        var place = $"{{{parameter}}}";
        var query = route.Path.Split('?') is [_, var found] ? found.Split('&').FirstOrDefault(part => part.EndsWith(place, StringComparison.Ordinal)) : null;
        return query is null
            ? context.Request.RouteValues[$"p{parameter}"] as string
            : context.Request.Query[query.Split('=')[0]].FirstOrDefault();
    }

    /// <returns>Nothing when the parameter is missing or no whole number.</returns>
    public long? Number(int parameter) =>
        long.TryParse(Text(parameter), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : null;
}
