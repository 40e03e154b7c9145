/*
 * Checks how the backend records travel as JSON. Records collects the types by reflection and
 * Filled builds one of each, which then goes through JSonConverter and back, so a new record class
 * in these namespaces is covered without being listed. The other tests pin single rules: payloads
 * chosen by their type name, unknown names, enumerations, tokens in the log and encoded routes.
 */
using System.Collections;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Account;
using Fennow.Protocol.Backend.Inventory;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Backend.Push;
using Fennow.Protocol.Backend.Social;
using Fennow.Protocol.Json;

namespace Fennow.Protocol.Tests.Backend;

public class RecordTests
{
    /// <summary>
    /// Cutting the length of ".Push" off the namespace of Message leaves its parent, so the sibling
    /// namespaces are searched too. A public constructor without parameters is required because
    /// Filled creates the records through Activator.
    /// </summary>
    public static TheoryData<Type> Records => [.. typeof(Message).Assembly.GetTypes()
        .Where(type => type is { IsPublic: true, IsClass: true, IsAbstract: false }
            && type.Namespace!.StartsWith(typeof(Message).Namespace![..^".Push".Length], StringComparison.Ordinal)
            && type.GetConstructor([]) is not null)];

    [Theory]
    [MemberData(nameof(Records))]
    public void Every_record_comes_back_from_its_text(Type type)
    {
        var record = Filled(type);
        var json = JSonConverter.ToJSon(record);

        // Texts are compared instead of objects, so the records need no equality of their own. A
        // member lost while reading changes the second text.
        Assert.Equal(json, JSonConverter.ToJSon(JSonConverter.ToObject(type, json)));
        Assert.NotEmpty(record.ToString()!);
    }

    [Fact]
    public void A_message_carries_the_record_that_it_names()
    {
        var message = JSonConverter.ToObject<Message>(
            """{"id":7,"type":"MemberJoinedEventDto","payload":{"userId":12,"name":"Vora"}}""")!;

        Assert.Equal((7, "Vora"), (message.id, Assert.IsType<MemberJoinedEventDto>(message.payload).name));
        Assert.Equal(
            """{"id":7,"type":"Acknowledge","payload":null}""",
            JSonConverter.ToJSon(new Message { id = 7, type = nameof(Acknowledge) }));
    }

    /// <summary>
    /// Both names belong to existing classes, so it is not enough for a payload that some class has
    /// its name. Read reports this as a Failure instead of throwing.
    /// </summary>
    [Theory]
    [InlineData("""{"id":7,"type":"Object","payload":{}}""")]
    [InlineData("""{"id":7,"type":"JSonConverter","payload":{}}""")]
    public void A_message_with_an_unknown_name_is_refused(string json) =>
        Assert.NotNull(JSonConverter.Read<Message>(json).Failure);

    [Fact]
    public void An_event_with_an_unknown_name_leaves_the_rest_of_the_history_whole()
    {
        // The unknown payload in the middle holds a nested list that must be skipped whole, or the
        // third event would be lost. Its entry stays in the list with a null payload, which keeps
        // count and order.
        var history = JSonConverter.ToObject<GetGuildEventsHistoryResponse>("""
            {"events": [
              {"id": 1, "type": "MemberJoinedEventDto", "payload": {"name": "Vora"}},
              {"id": 2, "type": "OfANewerHost", "payload": {"names": ["Vora"]}},
              {"id": 3, "type": "CardRequestEventDto", "payload": {"cardId": 4}}
            ]}
            """)!;

        Assert.Equal([typeof(MemberJoinedEventDto), null, typeof(CardRequestEventDto)], history.events.Select(entry => entry.payload?.GetType()));
    }

    [Fact]
    public void Enumerations_come_as_name_or_number()
    {
        Assert.Equal(EPassType.VIP, JSonConverter.ToObject<PassDto>("""{"passType":"VIP"}""")!.passType);
        Assert.Equal(EPassType.VIP, JSonConverter.ToObject<PassDto>("""{"passType":1}""")!.passType);
        Assert.Equal(ReferenceType.NONE, JSonConverter.ToObject<DailyQuestDto>("""{"referenceType":""}""")!.ReferenceType);
    }

    [Fact]
    public void Tokens_stay_out_of_the_log()
    {
        // The token stands both in the response and in an account inside its map, so hiding only
        // the outer one would not pass.
        var login = new GetAccountsResponse
        {
            token = "secret",
            accounts = { ["GOOGLE"] = new AccountDto { accountType = "GOOGLE", accessToken = "secret" } },
        };

        Assert.DoesNotContain("secret", login.ToString());
    }

    /// <summary>
    /// An unencoded &amp; would end the parameter early and cut the token to "a"; it has to arrive
    /// as %26, and the slash as %2F.
    /// </summary>
    [Fact]
    public void A_route_encodes_its_parameters() =>
        Assert.Equal("/account/link/GOOGLE?accessToken=a%26b%2Fc", WebServiceURL.LinkAccountFormat.Fill(AccountType.GOOGLE, "a&b/c").url);

    /// <summary>A record with something in every list, map and member, so that a lost one shows.</summary>
    private static object Filled(Type type)
    {
        // Strings are handled first because string has no constructor without parameters for
        // Activator to call.
        if (type == typeof(string))
        {
            return "";
        }

        if (type.IsArray)
        {
            var array = Array.CreateInstance(type.GetElementType()!, 1);
            array.SetValue(Filled(type.GetElementType()!), 0);
            return array;
        }

        var record = Activator.CreateInstance(type)!;
        switch (record)
        {
            // The key is a text, and a Dictionary with another key type throws here, so maps in
            // records need string keys.
            case IDictionary map: map["1"] = Filled(type.GetGenericArguments()[1]); break;
            case IList list: list.Add(Filled(type.GetGenericArguments()[0])); break;
            case Envelope: break;
            default:
                // Primitives and enumerations that arrive here as list or map elements keep their
                // default, so a List<int> holds a single 0, while an int field gets 1.
                foreach (var field in type.GetFields().Where(field => !field.IsStatic && !type.IsPrimitive && !type.IsEnum))
                {
                    var kind = Nullable.GetUnderlyingType(field.FieldType) ?? field.FieldType;
                    // Nullable types are unwrapped first because Convert.ChangeType cannot convert
                    // to them. Other kinds are filled by recursion, so a record with a field of
                    // its own type would never come to an end.
                    field.SetValue(record, kind.IsEnum ? Enum.ToObject(kind, 1)
                        : kind.IsPrimitive ? Convert.ChangeType(1, kind) : Filled(kind));
                }

                break;
        }

        return record;
    }
}
