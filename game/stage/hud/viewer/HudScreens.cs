namespace TeeSurge;

/// <summary>The panels of play over a real hole.</summary>
sealed class HudScreens() : ScreenList("Hole",
    [.. new HudViewer().MakeSamples().Select((s, i) => new ScreenEntry(s.Name, "stage/hud/viewer", n => n.Get<HudViewer>()!.Open(i)) { HasWorld = true, Stays = true, Time = s.Wait })]);
