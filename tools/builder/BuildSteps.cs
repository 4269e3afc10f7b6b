namespace TeeSurge.Builder;

/// <summary>All kinds of assets. A new kind is one line here and a folder beside this file.</summary>
static class BuildSteps
{
    public static readonly BuildStep[] All = [
        new("art", ArtStep.Jobs),
        new("icon", IconStep.Jobs),
        new("balls", BallStep.Jobs),
        new("portraits", PortraitStep.Jobs),
        new("fonts", FontStep.Jobs),
        new("sounds", SoundStep.Jobs),
        new("copy", CopyStep.Jobs),
        new("courses", CoursesStep.Jobs),
        new("tables", TableStep.Jobs),
        new("all-tables", TableStep.Complete),
        new("notices", NoticeStep.Jobs),
        new("packs", PackStep.Jobs, Last: true),
        new("catalog", CatalogStep.Jobs, Last: true),
    ];
}
