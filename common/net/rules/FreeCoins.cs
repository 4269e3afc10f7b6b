namespace TeeSurge;

/// <summary>Coins for nothing: what a popup promises, the server gives.</summary>
public static class FreeCoins
{
    /// <summary>For who has fewer than <see cref="Below"/>, once in so many hours.</summary>
    public const int Amount = 200, Below = 100, Hours = 1;
    public const int ForReview = 500;
}
