/*
 * Runs two waits side by side: one gives up after its second without success, while the other,
 * with the default limit, is still open after two seconds and ends only when OnComplete is called.
 */
using Fennow.Game.Tests;
using Fennow.Toolkit.Match;

namespace Fennow.Toolkit.Tests.Match;

public sealed class PhotonCallbackTests
{
    [Fact]
    public void The_wait_ends_with_the_answer_or_fails_when_its_time_is_up()
    {
        using var game = new TestGame();
        var (patient, impatient) = (new PhotonCallback(), new PhotonCallback(timeOutSeconds: 1));
        var (first, second) = (game.Platform.Tasks.Start(patient), game.Platform.Tasks.Start(impatient));

        game.Run(seconds: 2);
        Assert.Equal((false, true, false), (first.IsOver, second.IsOver, impatient.Success));
        patient.OnComplete(success: true);
        game.Run(until: first);

        Assert.True(patient.Success);
    }
}
