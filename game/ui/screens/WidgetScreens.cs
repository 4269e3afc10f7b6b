/*
 * Lists pages that share one gallery layout, each filled from "widget/pages/" and its own name.
 */
namespace TeeSurge;

sealed class WidgetScreens() : ScreenList("Widgets", [Page("Buttons"), Page("Slots"), Page("Rewards"), Page("Lists"), Page("Texts"), Page("Hints"), Page("Effects")])
{
    static ScreenEntry Page(string name) => new(name, "widget/gallery", n => n.Get<WidgetGallery>()!.Show($"widget/pages/{name}")) { Stays = true };
}
