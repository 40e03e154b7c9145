using Fennow.Protocol.Backend;
using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.FileProviders;

namespace Fennow.Server.ContentFiles;

/// <summary>Hands out published content: version data, manifests and bundles as the content builder names them.</summary>
internal static class ContentServer
{
    public static void Map(WebApplication application, string folder)
    {
        Directory.CreateDirectory(folder);
        application.UseStaticFiles(new StaticFileOptions
        {
            FileProvider = new PhysicalFileProvider(folder),
            RequestPath = RootPath.Content + "/local/AssetBundles",

            // Bundles have no ending that says what they are.
            ServeUnknownFileTypes = true,
            DefaultContentType = "application/octet-stream",
        });
    }
}
