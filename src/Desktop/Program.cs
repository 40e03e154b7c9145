using Fennow.Desktop;
using Fennow.Desktop.Windowing;

if (Options.Read(args, out var complaint) is not { } options)
{
    Console.Error.WriteLine($"{complaint} ./play --help lists the options.");
    return 2;
}

if (options.ShowsHelp)
{
    Console.WriteLine(Options.Help);
    return 0;
}

using var session = new Session(options);
return options switch
{
    { Screenshot: { } file } => Windowless.TakePicture(session, options, file),
    { IsHeadless: true } => Windowless.Run(session, options),
    _ => MainWindow.Show(session, options),
};
