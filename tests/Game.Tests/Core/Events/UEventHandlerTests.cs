/*
 * Checks who hears an event raised through UEventHandler, and that a handler without listeners
 * equals null.
 */
using Fennow.Game.Core.Events;

namespace Fennow.Game.Tests.Core.Events;

public sealed class UEventHandlerTests
{
    [Fact]
    public void A_consumable_listener_hears_one_raise_and_one_added_during_a_raise_hears_none()
    {
        var loaded = new UEventHandler<int>();
        List<string> heard = [];
        loaded.AddConsumableListener(number =>
        {
            heard.Add($"once {number}");
            loaded.AddConsumableListener(_ => heard.Add("late"));
        });
        loaded += number => heard.Add($"always {number}");

        loaded.Invoke(1);
        loaded.Invoke(2);
        // The late listener is absent from the second raise too: it is dropped, not put off.
        Assert.Equal(["once 1", "always 1", "always 2"], heard);

        Assert.True(loaded != null);
        loaded.Clear();
        Assert.True(loaded == null);
    }
}
