using Fennow.Protocol.Backend;
using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.FileProviders;
using Microsoft.Extensions.Primitives;

namespace Fennow.Server.ContentFiles;

/// <summary>Hands out published content: version data, manifests and bundles as the content builder names them.</summary>
internal static class ContentServer
{
    /// <summary>The folder that the content builder writes. Games ask for one that is named after their system.</summary>
    private const string AnyPlatform = "/Any";

    public static void Map(WebApplication application, string folder)
    {
        Directory.CreateDirectory(folder);
        application.UseStaticFiles(new StaticFileOptions
        {
            FileProvider = new FilesForAll(new PhysicalFileProvider(folder)),
            RequestPath = RootPath.Content + "/local/AssetBundles",

            // Bundles have no ending that says what they are.
            ServeUnknownFileTypes = true,
            DefaultContentType = "application/octet-stream",
        });
    }

    /// <summary>What a system's own folder lacks comes from the one for any.</summary>
    private sealed class FilesForAll(IFileProvider files) : IFileProvider
    {
        public IFileInfo GetFileInfo(string subpath) =>
            files.GetFileInfo(subpath) is { Exists: true } own ? own
            : subpath.IndexOf('/', 1) is > 0 and var end ? files.GetFileInfo(AnyPlatform + subpath[end..])
            : new NotFoundFileInfo(subpath);

        public IDirectoryContents GetDirectoryContents(string subpath) => files.GetDirectoryContents(subpath);

        public IChangeToken Watch(string filter) => files.Watch(filter);
    }
}
