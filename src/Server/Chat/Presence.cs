/*
 * Holds the chat's live state in memory: the current connection of a player and, by followed user,
 * the connections that want to hear of his status. A single reentrant lock guards both maps and
 * the visitors' changeable properties. Entering, leaving and status changes end in Report, which
 * sends the new status to the followers, while clan lines go through Deliver to listeners on the
 * same channel. A visitor's Followed set and the followers map are two sides of one relation and
 * must change together.
 */
using Fennow.Protocol.Backend.Chat;
using Fennow.Protocol.Backend.Social;
using Fennow.Server.Hosting;

namespace Fennow.Server.Chat;

/// <summary>Who is in the chat now, what each listens to, and who follows whom. Nothing of it is stored.</summary>
internal sealed class Presence
{
    private readonly Lock gate = new();
    private readonly Dictionary<long, Visitor> visitors = [];
    private readonly Dictionary<long, HashSet<Visitor>> followers = [];

    /// <summary>Takes the place of the player's earlier connection.</summary>
    public void Enter(Visitor visitor)
    {
        lock (gate)
        {
            // The new visitor is entered before the old one is dismissed, so when Leave runs for
            // the old connection, IsCurrent is false and the new entry stays.
            var old = visitors.GetValueOrDefault(visitor.Player);
            visitors[visitor.Player] = visitor;
            Report(visitor.Player);
            old?.Dismiss();
        }
    }

    public void Leave(Visitor visitor)
    {
        lock (gate)
        {
            // Unfollow takes the lock again, which the same thread may do. It gets a copy, because
            // it removes from Followed while it goes through the users.
            Unfollow(visitor, [.. visitor.Followed]);
            if (IsCurrent(visitor))
            {
                visitors.Remove(visitor.Player);
                Report(visitor.Player);
            }
        }
    }

    /// <summary>Passed over when there were too many of late.</summary>
    public void SetStatus(Visitor visitor, EUserOnlineStatus status, string? message)
    {
        lock (gate)
        {
            // The budget is asked last, so a repeated status or a replaced connection does not
            // reach it.
            if ((status, message) != (visitor.Status.status, visitor.Status.message) && IsCurrent(visitor) && visitor.MayChangeStatus())
            {
                visitor.Status = new ChatStatus { user = visitor.Status.user, status = status, message = message };
                Report(visitor.Player);
            }
        }
    }

    public void Follow(Visitor visitor, IEnumerable<long> users)
    {
        lock (gate)
        {
            foreach (var user in users)
            {
                visitor.Followed.Add(user);
                followers.TryAdd(user, []);
                followers[user].Add(visitor);
                // Sent under the same lock, so no change of status can slip in between the
                // following and this first report.
                visitor.Send(StatusOf(user));
            }
        }
    }

    public void Unfollow(Visitor visitor, HashSet<long> users)
    {
        lock (gate)
        {
            foreach (var user in users)
            {
                // Followed.Remove comes first: for a user who was not followed it is false, and
                // the lookup in followers, which would throw without an entry, is skipped.
                if (visitor.Followed.Remove(user) && followers[user].Remove(visitor) && followers[user].Count == 0)
                {
                    followers.Remove(user);
                }
            }
        }
    }

    public void Subscribe(Visitor visitor, string channel)
    {
        lock (gate)
        {
            visitor.Channel = channel;
        }
    }

    public void Unsubscribe(Visitor visitor, string channel)
    {
        lock (gate)
        {
            // Another channel than the current one is left alone, so a late request cannot end a
            // newer subscription.
            visitor.Channel = visitor.Channel == channel ? null : visitor.Channel;
        }
    }

    /// <summary>To those of the players who listen to the line's channel.</summary>
    public void Deliver(ChatLine line, IEnumerable<int> players)
    {
        lock (gate)
        {
            foreach (var player in players)
            {
                if (visitors.TryGetValue(player, out var visitor) && visitor.Channel == line.channel)
                {
                    visitor.Send(line);
                }
            }
        }
    }

    private bool IsCurrent(Visitor visitor) => visitors.GetValueOrDefault(visitor.Player) == visitor;

    /// <summary>
    /// A user without a connection gets a status with nothing but his name set.
    /// </summary>
    private ChatStatus StatusOf(long user) => visitors.GetValueOrDefault(user)?.Status ?? new ChatStatus { user = ChatNames.OfUser(user) };

    private void Report(long user)
    {
        if (followers.TryGetValue(user, out var all))
        {
            var text = TextSocket.Write(ChatEnvelope.Pack(StatusOf(user)));

            // A copy: a follower whose queue is full is dismissed on the spot.
            foreach (var follower in all.ToArray())
            {
                follower.Send(text);
            }
        }
    }
}
