/*
 * Opens the testers' screens from their layouts, works their buttons and reads what the screens
 * then show or log. The tests that go through whole screens also require that Logged stays empty,
 * while the others follow single operations, the sizes of the buttons and the limit of the log.
 */
namespace TeeSurge.Tests;

/// <summary>The testers' screens: each button does something, and none fails.</summary>
[Collection("Loop")]
public sealed class SampleTests : UiFixture
{
    [Theory]
    [InlineData("HALCY_Sample"), InlineData("QJExampleBase"), InlineData("QJAndroidExample"), InlineData("QJIOSExample"), InlineData("QJWSAExample"), InlineData("QJWindowsExample")]
    public void EveryButtonRunsItsOperation(string pScreen)
    {
        var screen = Layouts.Create("platform/samples/" + pScreen, PopupLayer)!;
        Frames(2);
        foreach (var button in screen.AllBelow<SampleButton>(true))
        {
            if (button.Name is "FCMTest" || button.Name.StartsWith("Open")) continue; // these leave the game
            button.Press();
            Frames(2);
        }
        // Nothing sells these products, and a window is shown nowhere.
        Assert.Empty(Logged);
    }

    [Theory]
    [InlineData("QJSampleScene", 14), InlineData("QJSampleAnotherScene", 14)]
    public void WhatTheMenusDoIsLoggedBelow(string pScene, int pCount)
    {
        var menu = Layouts.Create("scenes/" + pScene)!.GetBelow<QJSampleMenu>()!.Node;
        Frames(2);
        var buttons = menu.AllBelow<Button>();
        Assert.Equal(pCount, buttons.Count);
        foreach (var button in buttons.Where(b => b.Name != "openCustomerCenter" && !b.Name.StartsWith("change scene"))) // these leave the screen
        {
            // The length is taken before each click, so that the check sees just the text this
            // button added.
            var before = menu.GetBelow<SampleLog>()!.logText.Length;
            button.Clicked.Raise();
            Frames(3);
            Assert.Contains("OnGUI - ", menu.GetBelow<SampleLog>()!.logText[before..]);
        }
        Assert.Empty(Logged);
    }

    [Fact]
    public void ArgumentsAreAskedForAndPurchasesWaitToBeFinished()
    {
        var screen = Layouts.Create("platform/samples/HALCY_Sample", PopupLayer)!.Get<HALCY_Sample>()!;
        Frames(2);
        screen.ConflictCheckDelegate();
        Assert.True(screen.ParameterPanel.Active);
        Assert.Equal("GOOGLE", screen.Parameters.Selected);
        screen.InputParameter.Value = "anna";
        // OK runs the operation that opened the panel, with the values entered there.
        screen.ParameterPanelOK();
        Frames(2);
        Assert.StartsWith("ConflictChceck success\n", screen.LogText.Value);
        // The fields are filled with the provider and account used before, so anna needn't be
        // typed again.
        screen.SwapMemberGuestToSNSDelegate();
        Assert.Equal(("GOOGLE", "anna"), (screen.InputParameter.Value, screen.InputParameter2.Value));
        screen.ParemterPanelClose();
        Assert.Equal("", screen.InputParameter.Value);
        screen.ParameterPanelOK(); // what was closed still waits
        Frames(2);
        // Closing has emptied the field, so the swap runs without an account and fails.
        Assert.StartsWith("SwapMemberGuestToSNS fail\n", screen.LogText.Value);
    }

    /// <summary>
    /// Sizes change right above 600 and right above 1200, so each border belongs to the smaller
    /// size. The button width is half the screen in whole numbers, less 50: 1201 gives 600 - 50 =
    /// 550.
    /// </summary>
    [Theory]
    [InlineData(1201, 32, 80), InlineData(1200, 24, 60), InlineData(601, 20, 50), InlineData(600, 16, 40)]
    public void ButtonsGrowWithTheScreen(int pWidth, int pFont, int pHeight) =>
        Assert.Equal((pFont, pWidth / 2 - 50, pHeight), QJSampleMenu.CalculateUIProperty(pWidth));

    [Fact]
    public void TheLogOfTheSignInDropsItsOldestLines()
    {
        var screen = Layouts.Create("platform/samples/BrumeGoogleHandler", PopupLayer)!.Get<BrumeGoogleHandler>()!;
        Frames(1);
        Assert.Equal((0.5f, 0.5f), (screen.vControls.AnchorMin.Y, screen.vLog.Node.Rect!.AnchorMax.Y)); // one above the other
        screen.DebugLog("first");
        screen.DebugLog(new string('x', 16380));
        // With 16380 characters added the log is too long and loses its first line, while the new
        // one fits. The next line, of 16382, is too long even alone, so it is dropped too and
        // nothing is left.
        Assert.StartsWith("xxx", screen.vLog.logText);
        screen.DebugLog(new string('y', 16382));
        Assert.Equal("", screen.vLog.logText);
    }
}
