/*
 * Runs the trade of cards inside a clan. Ask checks the waiting time, the card, its rarity and the
 * day, then posts a request; Give finds the asker's request, checks the limits, moves one copy and
 * rewards the giver. Both end in Post, which stores the request and tells the clan, so the row and
 * the message carry the same numbers. Refusals are returned before a player or the request is
 * changed.
 */
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Push;
using Fennow.Protocol.Backend.Social;
using Fennow.Server.Hosting;
using Fennow.Server.Players;
using Fennow.Server.Progression;
using Fennow.Server.Settings;
using Fennow.Server.Storage;
using static Fennow.Protocol.Backend.Social.EGuildError;

namespace Fennow.Server.Clans;

/// <summary>Members ask their clan for a card, and the others give it, copy by copy, for gold and experience.</summary>
internal sealed class CardTrades(GameRules rules, ServerClock clock, ClanNews news, Experience experience)
{
    /// <summary>The game takes requests of one member that lie closer together for the same.</summary>
    private const int DistinctMilliseconds = 1000;

    private readonly ClanSettings settings = rules.Settings.clan;
    private readonly ClanCalendar calendar = new(rules.Settings.clan);

    /// <summary>
    /// Oldest first, and with requests that are already filled. The time of asking serves as the
    /// message's id, so it must not change while copies come in.
    /// </summary>
    public static GetGuildEventsHistoryResponse History(Transaction state, long clan) => new()
    {
        events = Requests(state, clan).ConvertAll(request => new Message { id = request.timestamp, type = nameof(CardRequestEventDto), payload = request }),
    };

    public GetTradeTimeoutResponse Timeout(Player player)
    {
        var (now, next) = (clock.Milliseconds, player.Trades.NextRequestAt);
        // The timeout is a point in time in milliseconds, not a length, and 0 once it has passed.
        return new GetTradeTimeoutResponse { tradeTimeout = next > now ? next : 0, now = now };
    }

    public Answer<AskCardResponse> Ask(Transaction state, Member member, long cardId)
    {
        var (player, now) = (state.Player(member.Id)!, clock.Milliseconds);
        if (now < player.Trades.NextRequestAt)
        {
            return Refusal.Of(TRADE_REQUEST_TIMEOUT);
        }

        // The player needs an entry for the card, but not a copy: a count of 0 passes.
        if (player.Card(cardId) is not { } owned || rules.Catalogue.Card(cardId) is not { } card)
        {
            return Refusal.Of(INVALID_CARD);
        }

        // A rarity without an entry in gifts cannot be traded.
        if (!settings.gifts.TryGetValue(card.rarity, out var gift))
        {
            return Refusal.Of(INVALID_CARD_RARITY);
        }

        // A start that still lies ahead means that no epic day is running.
        if (Catalogue.RarityOf(card) == CardRarity.EPIC && now < calendar.EpicDayFrom(now).Start)
        {
            return Refusal.Of(NOT_EPIC_DAY);
        }

        // Set after the last refusal, so a failed request costs no waiting. With cardRequestHours
        // at 8, the next one is possible 28,800,000 ms later.
        player.Trades.NextRequestAt = now + (settings.cardRequestHours * TimeSpan.MillisecondsPerHour);
        // The limit is copied into the request, so a later change of the settings does not touch
        // it. The timestamp is kept at least a second after the member's previous one: with that
        // at 10,000 and now at 10,400, it becomes 11,000.
        Post(state, member.ClanId, new CardRequestEventDto
        {
            userId = member.Id,
            name = member.Name,
            cardId = cardId,
            maxCards = gift.maxCards,
            timestamp = Math.Max(now, (RequestOf(state, member)?.timestamp ?? 0) + DistinctMilliseconds),
            inventoryQuantity = owned.count,
        });
        return new AskCardResponse { tradeTimeout = player.Trades.NextRequestAt, now = now };
    }

    /// <summary>Moves one copy.</summary>
    public Answer<GiveCardResponse> Give(Transaction state, Member member, long askerId)
    {
        if (askerId == member.Id)
        {
            return Refusal.Of(SAME_USER);
        }

        // Also refuses when the asker has left or changed clans since he asked.
        if (Member.Find(state, askerId) is not { } asker || asker.ClanId != member.ClanId)
        {
            return Refusal.Of(INVALID_GUILD);
        }

        // An update may have taken the card away since it was asked for.
        if (RequestOf(state, asker) is not { } request
            || rules.Catalogue.Card(request.cardId) is not { } card || !settings.gifts.TryGetValue(card.rarity, out var gift))
        {
            return Refusal.Of(TRADE_REQUEST_NOT_FOUND);
        }

        var (giver, today) = (state.Player(member.Id)!, clock.Today);
        // A count from another day is worth 0. The stored day and count are renewed when a gift
        // goes through.
        var giftsToday = giver.Trades.GiftDay == today ? giver.Trades.Gifts : 0;
        var owned = giver.Card(card.id);
        // The first reason that applies is the one reported: when 10 of 10 copies have come, the
        // answer is MAX_CARDS_RECEIVED even if the giver has none himself. The daily limit depends
        // on the giver's tier.
        var error = request.quantityReceived >= request.maxCards ? MAX_CARDS_RECEIVED
            : giftsToday >= settings.MostGiftsAt(giver.Matches.Tier) ? MAX_CARDS_GIVEN
            : owned is null ? NO_CARD_FOUND
            : owned.count < 1 ? NOT_ENOUGH_CARDS
            : NO_ERROR;
        if (error != NO_ERROR)
        {
            return Refusal.Of(error);
        }

        // The checks above make sure that there is an entry with at least one copy, so the count
        // cannot fall below 0.
        owned!.count--;
        (giver.Trades.GiftDay, giver.Trades.Gifts) = (today, giftsToday + 1);
        giver.Add(CurrencyType.SOFT, gift.gold);
        experience.Add(giver, gift.experience);
        Receive(state, asker, request);
        // Built last, so that gold, level and experience already include the reward.
        return new GiveCardResponse
        {
            cardId = card.id,
            quantity = 1,
            xp = gift.experience,
            softCurrency = gift.gold,
            inventoryQuantity = owned.count,
            inventorySoftCurrency = giver.Gold,
            progressionLevel = giver.Level,
            progressionXp = giver.Experience,
        };
    }

    /// <summary>
    /// Searches the clan the member is in now; a request stored under another clan is not found.
    /// </summary>
    private static CardRequestEventDto? RequestOf(Transaction state, Member member) =>
        Requests(state, member.ClanId).Find(request => request.userId == member.Id);

    /// <summary>
    /// The reader goes by position, so the columns must keep this order. The name comes from the
    /// profile and is therefore the present one.
    /// </summary>
    private static List<CardRequestEventDto> Requests(Transaction state, long clan) => state.Rows(
        row => new CardRequestEventDto
        {
            userId = row.GetInt64(0),
            name = row.GetString(1),
            cardId = row.GetInt64(2),
            quantityReceived = row.GetInt32(3),
            maxCards = row.GetInt32(4),
            timestamp = row.GetInt64(5),
            inventoryQuantity = row.GetInt32(6),
        },
        "SELECT player, name, card, received, most, asked_at, owned FROM card_requests JOIN profiles USING (player) WHERE clan = $0 ORDER BY asked_at",
        clan);

    private void Receive(Transaction state, Member asker, CardRequestEventDto request)
    {
        var player = state.Player(asker.Id)!;
        // The copy is added before the count is read, so the request shows what the asker holds
        // afterwards. A request at 3 of 10 goes to 4 and keeps its timestamp.
        player.AddCard(request.cardId, 1);
        request.quantityReceived++;
        request.inventoryQuantity = player.Card(request.cardId)!.count;
        state.Execute("UPDATE clans SET donation = donation + 1 WHERE id = $0", asker.ClanId);
        Post(state, asker.ClanId, request);
    }

    private void Post(Transaction state, long clan, CardRequestEventDto request)
    {
        // Replaces a row with the same key, so a gift updates the request in place. The name is
        // not stored.
        state.Execute(
            "INSERT OR REPLACE INTO card_requests VALUES ($0, $1, $2, $3, $4, $5, $6)",
            request.userId, clan, request.cardId, request.quantityReceived, request.maxCards, request.timestamp, request.inventoryQuantity);
        news.TellAll(state, clan, request);
    }
}
