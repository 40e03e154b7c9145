/*
 * Runs the services as a console program until a signal ends them. Arguments are read in pairs of
 * flag and value, each altering the options; then the host starts, prints its address and waits.
 * The exit code is 0 after a signal or a request for help, 1 when a settings, file or format
 * problem is caught, and 2 for arguments that it does not understand.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using Fennow.Server.Hosting;
using Fennow.Server.Settings;

// DoNotVerify yields the path even where the folder does not exist yet.
var data = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Fennow", "services");
var options = new ServicesOptions(data) { MayMove = false, Log = Console.Error.WriteLine };
for (var i = 0; i < args.Length; i += 2)
{
    // A flag without its value fails its case below and so brings up the help, as does a port
    // above 65535.
    var value = i + 1 < args.Length ? args[i + 1] : "";
    switch (args[i])
    {
        case "--port" when ushort.TryParse(value, CultureInfo.InvariantCulture, out var port): options = options with { Port = port }; break;
        case "--bind" when value != "": options = options with { Bind = value }; break;
        case "--data" when value != "": options = options with { DataFolder = value }; break;
        default:
            using (var help = new StreamReader(typeof(ServicesHost).Assembly.GetManifestResourceStream("help.txt")!))
            {
                Console.Error.Write(help.ReadToEnd());
            }

            return args[i] is "--help" or "-h" ? 0 : 2;
    }
}

try
{
    await using var host = await ServicesHost.StartAsync(options);
    var root = new Uri(host.Root);
    Console.WriteLine(root.IsLoopback
        ? $"Fennow's services answer at {host.Root}. Play with --server {host.Root}"
        : $"Fennow's services answer at {host.Root}, unencrypted. Play with --server THIS-MACHINE:{root.Port}");
    var stopped = new TaskCompletionSource();
    using var interrupt = PosixSignalRegistration.Create(
        PosixSignal.SIGINT, signal => Stop(signal, stopped));
    using var terminate = PosixSignalRegistration.Create(
        PosixSignal.SIGTERM, signal => Stop(signal, stopped));
    using var hangUp = PosixSignalRegistration.Create(
        PosixSignal.SIGHUP, signal => Stop(signal, stopped));
    await stopped.Task;
    return 0;
}
catch (Exception problem) when (problem is SettingsException or IOException or FormatException)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}

static void Stop(PosixSignalContext signal, TaskCompletionSource stopped)
{
    // Keeps the runtime from ending the process at once, so that the wait above returns and the
    // host is disposed.
    signal.Cancel = true;
    // A second signal may arrive while the host is closing; SetResult would throw then.
    stopped.TrySetResult();
}
