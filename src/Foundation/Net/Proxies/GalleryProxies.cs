namespace QV.Proxy;

/// <summary>Reports what the player views in the galleries, without the waiting sign.</summary>
public sealed class LogGalleryProxy : ProxyBase<LogGalleryProxy>
{
    public Task<Answer<ResponseBaseVO>> LogGallerySent(int galleryType, int galleryId, CancellationToken token) =>
        Post("log/gallery", new LogGalleryRequestVO { gallery_type = galleryType, gallery_id = galleryId }, token, CallOptions.NoLoading);
}

public sealed class GalleryMovieProxy : ProxyBase<GalleryMovieProxy>
{
    /// <summary>Adds a movie that is being shown to the gallery.</summary>
    public Task<Answer<UserGetDO>> GalleryMovieApi(int movie, CancellationToken token) =>
        PostForData("movie/start", new GalleryMovieRequestVO { movie_id = movie }, token, CallOptions.NoLoading);
}
