namespace Fennow.Server.Hosting;

/// <summary>The routes of one subject. It makes what it alone needs, and takes the rest from <see cref="Services"/>.</summary>
internal interface IRoutes
{
    void Map(ServiceRouter router);
}
