namespace TeeSurge;

public partial class ImageDownloader : MonoSingleton<ImageDownloader>;
