/*
 * Tests accounts from the outside: clients log in, link, rename, save presets and pass the
 * tutorial by requests, and the tests compare the answers or the status and error code of a
 * refusal. Each test starts services of its own, with settings as JSON or a changed option where
 * it depends on them. A client carries its token from one request to the next, so the order of
 * calls on it matters. After RestartAsync the tests make new clients from services.Root and hand
 * over the old token to go on with a session. Waiting is done by services.Pass, not by the real
 * clock.
 */
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Social;
using Fennow.Protocol.Match;
using Fennow.Server.Accounts;
using Fennow.Server.Matches;
using Fennow.Server.Tests.Storage;

namespace Fennow.Server.Tests.Accounts;

public class AccountTests
{
    [Fact]
    public async Task Accounts_of_two_players_lead_to_a_choice_whose_token_opens_nothing_else()
    {
        await using var services = await TestServices.StartAsync(change: options => options with { SocialAccounts = new Provider() });
        var (linked, guest) = (await services.JoinAsync(), new TestClient(services.Root));
        var game = (await guest.LogInAsync()).accounts["GAME"];

        Assert.Equal(100, (await LinkAsync(linked, "token of ann")).reward!.hardCurrency);
        // Linking the same account again is no error for its owner and reports the same 100.
        Assert.Equal(100, (await LinkAsync(linked, "token of ann")).reward!.hardCurrency);
        // The account belongs to linked by now, so another player cannot take it. The refusal is
        // an ordinary answer with success false, hence SendAsync and not RefusedAsync.
        Assert.False((await LinkAsync(guest, "token of ann")).success);
        Assert.False((await LinkAsync(guest, "forged")).success);

        var ann = new AccountDto { accountType = "GOOGLE", accountId = "ann" };
        // The bare id proves nothing: without an access token, only the guest's own account comes
        // back.
        Assert.Single((await guest.LogInAsync(game, ann)).accounts);
        ann.accessToken = "token of ann";
        // With the token, the login names accounts of two different players, so both are listed
        // and the client has to choose.
        Assert.Equal(["GAME", "GOOGLE"], (await guest.LogInAsync(game, ann)).accounts.Keys);
        // The token of such a login is refused for the inventory. GetAccount accepts it and
        // answers with the chosen player, here linked.
        Assert.Equal(401, (await guest.RefusedAsync(WebServiceURL.InventoryFull)).httpStatus);
        Assert.Equal(linked.Id, (await guest.SendAsync(WebServiceURL.GetAccountFormat.Fill("GOOGLE", "ann"))).user!.id);
        // Being logged in is not enough: linked has never shown the guest's account, and its id
        // alone does not open it.
        Assert.Equal(403, (await linked.RefusedAsync(WebServiceURL.GetAccountFormat.Fill("GAME", game.accountId))).httpStatus);

        // A second account of the same provider must not lock its player out.
        await LinkAsync(linked, "token of bea");
        // Accounts are keyed by provider, so GAME and a single GOOGLE entry make 2, even after two
        // Google accounts were linked.
        Assert.Equal(2, (await linked.LogInAsync(ann)).accounts.Count);

        static Task<LinkAccountResponse> LinkAsync(TestClient client, string token) =>
            client.SendAsync(WebServiceURL.LinkAccountFormat.Fill("GOOGLE", token));
    }

    [Fact]
    public async Task A_name_is_one_players_alone_and_outlives_a_restart_with_the_session()
    {
        await using var services = await TestServices.StartAsync();
        var (first, second) = (await services.JoinAsync(), await services.JoinAsync());
        await first.SendAsync(WebServiceURL.SetUsername.With(new UpdateUsernameRequest { username = "Mira" }));

        await services.RestartAsync();

        // The second player does the trying, because a clash needs another owner than the first,
        // who holds Mira. The token from before the restart still opens the session.
        var again = new TestClient(services.Root) { Token = second.Token };
        (string, int)[] names =
        [
            ("mIRA", 409), ("\u041Cir\u0430", 409), ("\uFF2D\uFF49\uFF52\uFF41", 409), ("M\u00EFr\u0301\u0301a", 409), ("Player1001", 409), ("Pl\u0430yer1001", 409), ("Mi", 422), ("Seventeen letters", 422),
            ("\u200B\u200B\u200B", 422), ("\u3164\u3164\u3164", 422), ("\u0301\u0301\u0301", 422), ("Mi\u200Dra", 422),
        ];
        // 409 means taken, 422 not allowed at all. Mira is recognised in other case, with Cyrillic
        // or full-width letters and under added accents. Player1001 is taken although nobody chose
        // it here. Two characters are too few and 17 too many; names that show nothing, or hide a
        // joiner between letters, are refused as well.
        foreach (var (name, status) in names)
        {
            Assert.Equal(status, (await again.RefusedAsync(WebServiceURL.SetUsername.With(new UpdateUsernameRequest { username = name }))).httpStatus);
        }

        // The checks above must not shut out other scripts: an accented letter, Devanagari with
        // its vowel sign, blanks and a digit all pass.
        await again.SendAsync(WebServiceURL.SetUsername.With(new UpdateUsernameRequest { username = "Zoë राम 7" }));

        first = new TestClient(services.Root) { Token = first.Token };
        await first.SendAsync(WebServiceURL.SetUsername.With(new UpdateUsernameRequest { username = "Clemens" }));
        Assert.Equal(409, (await again.RefusedAsync(WebServiceURL.SetUsername.With(new UpdateUsernameRequest { username = "CIemens" }))).httpStatus);
        await again.SendAsync(WebServiceURL.SetUsername.With(new UpdateUsernameRequest { username = "Ciemens" }));

        // A bot bears it too.
        await again.SendAsync(WebServiceURL.SetUsername.With(new UpdateUsernameRequest { username = "Emil" }));
    }

    [Fact]
    public async Task A_database_that_is_taken_away_and_put_back_has_its_player_back()
    {
        await using var services = await OldDatabase.StartAsync();
        await services.RestartAsync(file => File.Move(file, file + ".away"));
        // With the file gone, the same login still succeeds, but the account it yields belongs to
        // the database made in the meantime.
        var meanwhile = (await new TestClient(services.Root).LogInAsync(OldDatabase.Account)).accounts["GAME"];
        // That newer database now has the old path, so the move has to overwrite it.
        await services.RestartAsync(file => File.Move(file + ".away", file, overwrite: true));
        var (client, younger) = (new TestClient(services.Root), (await new TestClient(services.Root).LogInAsync()).accounts["GAME"]);

        // The client offers three GAME accounts: the one from the meantime, the old one and that
        // of a player who joined after the file came back. The old player must win, which his name
        // and his 1234 gold show.
        Assert.Equal("Mira", (await client.LogInAsync(meanwhile, OldDatabase.Account, younger)).accounts["GAME"].user!.name);
        Assert.Equal(1234, (await client.SendAsync(WebServiceURL.InventoryFull)).softCurrency);
    }

    [Fact]
    public async Task Only_a_players_newest_tokens_open_the_account()
    {
        await using var services = await OldDatabase.StartAsync();
        var (other, client) = (await services.JoinAsync(), new TestClient(services.Root));
        List<string> tokens = [OldDatabase.Token];
        // The stored token and nine logins make ten tokens, oldest first, for one player.
        while (tokens.Count < 10)
        {
            tokens.Add((await client.LogInAsync(OldDatabase.Account)).token);
        }

        // Asking for the own account again uses up no place.
        Assert.Equal(client.Token, (await client.SendAsync(WebServiceURL.GetAccountFormat.Fill("GAME", OldDatabase.Account.accountId))).token);
        // The newest eight stay valid: of indexes 0 to 9, the first two are refused and 2 is the
        // oldest that still works. The other player's token shows that the limit counts for each
        // player separately.
        var statuses = await Task.WhenAll(new[] { tokens[0], tokens[1], tokens[2], tokens[9], other.Token }.Select(StatusAsync));
        Assert.Equal([401, 401, 200, 200, 200], statuses);

        async Task<int> StatusAsync(string token) =>
            (await new TestClient(services.Root) { Token = token }.RawAsync(WebServiceURL.InventoryFull)).Status;
    }

    [Fact]
    public async Task A_new_name_is_answered_twice_with_the_token_which_stands_nowhere_in_the_file()
    {
        await using var services = await TestServices.StartAsync();
        var client = await services.JoinAsync();
        // With a fixed request id, the second SendAsync counts as a repeat of the first and not as
        // a new change of name.
        client.RequestId = Guid.NewGuid().ToString();
        var wanted = WebServiceURL.SetUsername.With(new UpdateUsernameRequest { username = "Mira" });

        var (first, second) = (await client.SendAsync(wanted), await client.SendAsync(wanted));

        Assert.Equal((client.Token, client.Token), (first.token, second.token));
        // instr gives 0 where the token does not occur, so the count covers just the rows
        // containing it. The repeated answer therefore gets its token from elsewhere than the
        // stored text.
        Assert.Equal(0L, services.Services.Database.Read(state => state.Value("SELECT count(*) FROM answers WHERE instr(CAST(answer AS TEXT), $0)", client.Token)));
    }

    [Fact]
    public async Task New_players_are_few_at_a_time_from_one_address()
    {
        await using var services = await TestServices.StartAsync("""{"account": {"newPlayersAtOnce": 3}}""");
        for (var i = 0; i < 3; i++)
        {
            await services.JoinAsync();
        }

        // A request without any account asks for a new player, which would be the fourth from this
        // address where three are allowed.
        Assert.Equal(429, (await new TestClient(services.Root).RefusedAsync(WebServiceURL.GetAccountsFull.With(new GetAccountRequest()))).httpStatus);
        // The limit belongs to the address, so a client from another one still gets in.
        await new TestClient(services.Root) { Address = "192.0.2.1" }.LogInAsync();
    }

    [Fact]
    public async Task Of_too_many_who_have_never_played_the_address_with_the_most_loses_its_oldest_unless_somebody_who_plays_knows_them()
    {
        await using var services = await TestServices.StartAsync("""{"account": {"keptNewcomers": 4}}""");
        var player = await services.JoinAsync();
        // One settled match makes this player somebody who has played, so he is no newcomer
        // himself and his friendships protect others.
        await services.Services.MatchResults.SettleAsync(new MatchEnd("room", PluginName.StandardMatch, EEndGameCondition.KillHero, player.Id, [new(player.Id, 1)]));
        // The order matters: one newcomer from the first address, then three from the second, of
        // whom index 1 is the oldest.
        TestClient[] newcomers = [await JoinFromAsync("192.0.2.1"), await JoinFromAsync("192.0.2.2"), await JoinFromAsync("192.0.2.2"), await JoinFromAsync("192.0.2.2")];
        await player.SendAsync(WebServiceURL.AddFriend.With(new AddFriendRequest { targetUserId = newcomers[1].Id }));
        await newcomers[1].SendAsync(WebServiceURL.AddFriend.With(new AddFriendRequest { targetUserId = player.Id }));

        // However long they stay away.
        services.Pass(TimeSpan.FromDays(100));
        var before = await Task.WhenAll(newcomers.Select(StatusAsync));
        // This is the fifth newcomer where four are kept, so one has to go.
        await JoinFromAsync("192.0.2.3");
        var after = await Task.WhenAll(newcomers.Select(StatusAsync));

        Assert.Equal([200, 200, 200, 200], before);
        // The second address has the most, three. Its oldest, index 1, is a friend of the player
        // and is passed over, so index 2 loses the account.
        Assert.Equal([200, 200, 401, 200], after);

        async Task<TestClient> JoinFromAsync(string address)
        {
            var client = new TestClient(services.Root) { Address = address };
            await client.LogInAsync();
            return client;
        }

        static async Task<int> StatusAsync(TestClient client) => (await client.RawAsync(WebServiceURL.InventoryFull)).Status;
    }

    [Fact]
    public async Task Presets_are_merged_by_their_index_and_hold_only_what_fits_and_is_owned()
    {
        await using var services = await TestServices.StartAsync();
        var client = await services.JoinAsync();
        // The whole catalogue is fetched to find a spell outside the starting cards, which a new
        // player does not own.
        var cards = (await client.SendAsync(WebServiceURL.CardFull)).cards;
        (string Code, Action<PresetDto> Spoil)[] faults =
        [
            ("INVALID_VALUE", preset => preset.cards[0] = preset.cards[1]),
            ("INVALID_VALUE", preset => preset.hireling2 = preset.hireling1),
            ("INVALID_VALUE", preset => preset.daySkinId = preset.nightSkinId),
            ("INVALID_VALUE", preset => preset.presetIndex = 3),
            ("NOT_OWNED", preset => preset.cards[0].cardId = cards.First(card => card is { startingCard: false, type: "SPELL" }).id),
        ];
        // Presets are fetched anew for each fault, because spoil changes the object in place;
        // otherwise one fault would carry over into the next. With three presets, index 3 is just
        // past the end.
        foreach (var (code, spoil) in faults)
        {
            var spoiled = (await PresetsAsync())[1];
            spoil(spoiled);
            Assert.Equal(code, (await client.RefusedAsync(WebServiceURL.SavePresets.With(new SaveUserPresetsRequest { presets = [spoiled] }))).errorCode);
        }

        var changed = (await PresetsAsync())[1];
        Array.Reverse(changed.cards);
        // Sending one preset alone must leave the other two as they are.
        await client.SendAsync(WebServiceURL.SavePresets.With(new SaveUserPresetsRequest { presets = [changed] }));
        // The selection counts from one: 2 marks the preset at index 1.
        await client.SendAsync(WebServiceURL.SelectPreset.Fill(2));

        var saved = await PresetsAsync();
        Assert.Equal([false, true, false], saved.Select(preset => preset.selected));
        // Both presets began with the same deck, so the last card of the untouched first one is
        // now the first card of the reversed second one.
        Assert.Equal(saved[0].cards[^1].cardId, saved[1].cards[0].cardId);

        async Task<PresetDto[]> PresetsAsync() => [.. (await client.SendAsync(WebServiceURL.PresetFull)).presets];
    }

    [Fact]
    public async Task A_new_player_owns_the_deck_of_whichever_hero_the_host_begins_with()
    {
        await using var services = await TestServices.StartAsync("""{"newUser": {"hero": 5}}""");
        var client = await services.JoinAsync();

        var preset = (await client.SendAsync(WebServiceURL.PresetFull)).presets[0];

        // Levels are compared and not ids, so the test holds whichever cards belong to the hero's
        // deck.
        Assert.All(preset.cards.Append(preset.hireling1!).Append(preset.hireling2!), static card => Assert.Equal(1, card.currentLevel));
    }

    [Fact]
    public async Task The_tutorial_gives_its_chest_once()
    {
        await using var services = await TestServices.StartAsync("""{"newUser": {"onboardingStep": -1}}""");
        var client = await services.JoinAsync();

        var chest = (await ReachAsync(2)).gameChestReward!;
        Assert.Equal((ChestSubtype.TUTORIAL, 1, 5), (chest.Subtype, chest.chestIndex, chest.openingTimeInSec));
        // Reporting the same step again is accepted, but brings no second chest.
        Assert.Null((await ReachAsync(2)).gameChestReward);
        await ReachAsync(10);
        // Step 10 was sent and 20 is kept, so 16 is refused below although it lies above the last
        // step sent.
        Assert.Equal(20, (await client.SendAsync(WebServiceURL.GetTutorialStep)).onboardingStep);
        Assert.Equal(422, (await client.RefusedAsync(WebServiceURL.SetTutorialStep.With(Step(16)))).httpStatus);

        Task<OnBoardingRewardDto> ReachAsync(int step) => client.SendAsync(WebServiceURL.SetTutorialStep.With(Step(step)));
        static UpdateUserOnboardingRequest Step(int step) => new() { onboardingStep = step };
    }

    [Fact]
    public async Task The_tutorials_chest_holds_what_its_preview_tells()
    {
        await using var services = await TestServices.StartAsync("""{"newUser": {"onboardingStep": -1}, "cardLevels": {"goldPerSquaredLevel": 20}}""");
        var client = await services.JoinAsync();
        await client.SendAsync(WebServiceURL.SetTutorialStep.With(new UpdateUserOnboardingRequest { onboardingStep = 2 }));
        await client.SendAsync(WebServiceURL.StartChestFormat.Fill(1));
        // Exactly the opening time of the tutorial's chest.
        services.Pass(TimeSpan.FromSeconds(5));

        var open = new OpenChestRequest { chestIndex = 1, subtype = nameof(ChestSubtype.TUTORIAL) };
        var items = (await client.SendAsync(WebServiceURL.OpenChestFormat.With(open).Fill(EChestType.GAME))).items!;

        // Enough to raise its card to the second level.
        var told = (await client.SendAsync(WebServiceURL.ChestsStatsFull)).chestStats[nameof(ChestSubtype.TUTORIAL)]["1"];
        // 80 gold is 20 x 2 x 2, the price of level 2 under the setting above, and the two copies
        // belong to one card.
        Assert.Equal((80, 2), (items.softCurrency, Assert.Single(items.cards).quantity));
        // Lowest and highest gold are equal, so the preview promises exactly what was paid out.
        Assert.Equal((80, 80, 2, 0, 0), (told.minSoftCurrency, told.maxSoftCurrency, told.totalCards, told.minRareCards, told.minEpicCards));
    }

    [Fact]
    public async Task Holes_and_odd_names_in_a_request_are_no_failure_of_the_services()
    {
        await using var services = await TestServices.StartAsync();
        var client = await services.JoinAsync();

        // A hole in the list of accounts is passed over and the login succeeds, while holes in
        // presets are refused as invalid.
        Assert.Equal(200, (await client.RawAsync(WebServiceURL.GetAccountsFull, """{"accounts": [null]}""")).Status);
        Assert.Equal(422, (await client.RefusedAsync(WebServiceURL.SavePresets, """{"presets": [null]}""")).httpStatus);
        Assert.Equal(422, (await client.RefusedAsync(WebServiceURL.SavePresets, """{"presets": [{"cards": [null]}]}""")).httpStatus);
        Assert.Equal(422, (await client.RefusedAsync(WebServiceURL.SetUsername, """{"username": null}""")).httpStatus);
        // .NET parses a number as an enum even where no member has that value, so parsing alone
        // would let 99 through.
        Assert.Equal("INVALID_VALUE", (await client.RefusedAsync(WebServiceURL.OpenChestFormat.With(new OpenChestRequest { subtype = "99" }).Fill("GAME"))).errorCode);
    }

    private sealed class Provider : ISocialAccounts
    {
        /// <summary>
        /// Splitting "token of ann" leaves an empty part and "ann", which becomes the id. "forged"
        /// stays in one piece and gives null, as does a token with text before the marker.
        /// </summary>
        public string? IdOf(AccountType type, string accessToken) => accessToken.Split("token of ") is ["", var name] ? name : null;
    }
}
