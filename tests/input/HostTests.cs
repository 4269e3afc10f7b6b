/*
 * Checks how an address becomes a web page's normal form, or null for files, settings, options and
 * bare words, and how a locale becomes the name of a language.
 */
namespace TeeSurge.Tests;

public class HostTests
{
    [Theory]
    [InlineData("https://example.org/a b?c=1", "https://example.org/a%20b?c=1")]
    [InlineData("HTTP://example.org", "http://example.org/")]
    [InlineData("file:///etc/passwd", null)]
    [InlineData("calculator", null)]
    [InlineData("--help", null)]
    [InlineData("ms-settings:privacy", null)]
    public void OnlyWebPagesAreOpened(string url, string? opened) => Assert.Equal(opened, Host.WebAddress(url));

    /// <summary>
    /// C names no language, so it ends up as English.
    /// </summary>
    [Theory]
    [InlineData("ko_KR.UTF-8", "Korean")]
    [InlineData("zh-Hant-TW", "ChineseTraditional")]
    [InlineData("zh_CN", "ChineseSimplified")]
    [InlineData("C.UTF-8", "English")]
    public void TheLanguageComesFromTheLocale(string locale, string language) => Assert.Equal(language, SystemLanguage.Name(locale));
}
