/*
 * Checks who may open a profile, which folder each server's save goes to, and what happens when
 * the disk refuses. Each test works in a temporary folder of its own, since xUnit makes a new
 * instance for each case and disposes it afterwards. An open profile blocks a second one on the
 * same folder until it is disposed.
 */
using Fennow.Desktop.StartUp;

namespace Fennow.Desktop.Tests.StartUp;

public sealed class ProfileTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("fennow-profile-").FullName;

    [Fact]
    public async Task A_player_plays_once_at_a_time_and_may_begin_while_the_last_game_still_closes()
    {
        var first = Profile.Open(folder, out _)!;
        Assert.Null(Profile.Open(folder, out var complaint));
        Assert.Contains("already open", complaint);

        // With patience, opening waits instead of failing at once. It must still be waiting after
        // 200 milliseconds and succeed once the first profile is disposed.
        var second = Task.Run(() => Profile.Open(folder, out _, patienceMs: 30_000));
        await Task.Delay(200);
        Assert.False(second.IsCompleted);
        first.Dispose();
        using var later = await second;
        Assert.NotNull(later);
    }

    [Fact]
    public void A_folder_that_cannot_be_made_is_named()
    {
        File.WriteAllText(Path.Combine(folder, "file"), "");
        // A file stands where a parent folder would be needed, so the folder cannot be made.
        var impossible = Path.Combine(folder, "file", "default");

        Assert.Null(Profile.Open(impossible, out var complaint));
        Assert.StartsWith($"Fennow cannot save in {impossible}:", complaint);
    }

    [Fact]
    public void The_game_ends_in_peace_when_its_preferences_cannot_be_saved()
    {
        using var profile = Profile.Open(folder, out _)!;
        // A folder of this name is in the way of the file that saving would write.
        Directory.CreateDirectory(profile.PreferencesFile + ".new");
        var session = new Session(new Options { Screen = "gallery" }, profile);

        // Disposed by hand, as the errors must be read after the closing.
        session.Dispose();

        Assert.False(session.HasLoggedErrors);
    }

    [Fact]
    public void Each_host_has_a_save_folder_of_its_own()
    {
        using var profile = Profile.Open(folder, out _)!;
        string[] servers = ["http://127.0.0.1:24710", "http://127.0.0.1:24711", "http://[2001:db8::1]:24710", "http://127.0.0.1:24710/test/a"];

        var visits = servers.Select(server => profile.SaveFolder(new Uri(server))).ToArray();

        Assert.Distinct(visits.Append(profile.SaveFolder(server: null)));
        // The slashes of an address such as /test/a must not lead to a deeper folder.
        Assert.All(visits, visit => Assert.Equal(Path.Combine(folder, "visits"), Path.GetDirectoryName(Path.GetFullPath(visit))));
        // Uri puts the scheme in lower case, and a lone trailing slash makes no other host.
        Assert.Equal(visits[0], profile.SaveFolder(new Uri("HTTP://127.0.0.1:24710/")));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("localhost_24710")]
    public void All_loopback_names_are_one_host_whose_folder_stays_in_use(string? existing)
    {
        using var profile = Profile.Open(folder, out _)!;
        Directory.CreateDirectory(Path.Combine(folder, "visits", existing ?? ""));
        string[] names = ["localhost", "LOCALHOST", "127.0.0.1", "127.0.0.2", "[::1]"];

        var visits = names.Select(name => Path.GetFileName(profile.SaveFolder(new Uri($"http://{name}:24710"))));

        Assert.Equal([existing ?? "127.0.0.1_24710"], visits.Distinct());
    }

    /// <summary>
    /// Profiles are closed at the end of each test, before their folder is deleted here.
    /// </summary>
    public void Dispose() => Directory.Delete(folder, recursive: true);
}
