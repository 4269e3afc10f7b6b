/*
 * Holds small components that don't depend on each other: a ring and a timer driven by the frame
 * clock, a weather icon, and a button that sends the match a reset message. The button looks up
 * the match when it is created, and compares two numbers to hold back a press while the last
 * message is still open.
 */
namespace TeeSurge;

/// <summary>A full ring that empties within a time.</summary>
public sealed class RadialSlider : Component
{
    public Image fillImage = null!;
    public bool coolingDown;
    public float waitTime = 30;

    protected override void EachFrame()
    {
        // Takes 1 / waitTime off the ring per second, so 30 empties it in 30 seconds. A wait of
        // zero is left out because it would divide by zero.
        if (coolingDown && waitTime > 0) fillImage.FillAmount -= Clock.Delta / waitTime;
    }
}

public sealed class ObjectDestroyer : Component
{
    public float vDestroyTime = 1;
    float mPassed;

    protected override void EachFrame()
    {
        mPassed += Clock.Delta;
        if (mPassed >= vDestroyTime) Destroy(Node);
    }
}

/// <summary>The weather of a course; good weather has no icon.</summary>
public sealed class UIWeatherIcon : Component
{
    static readonly string[] sSprites = ["common_weather_icon_01", "common_weather_icon_02", "common_weather_icon_03"];

    public SpriteAtlas vAtlas = new("Common");
    public Image vIcon = null!;

    public void Init(int pType)
    {
        if (pType >= 0 && pType < sSprites.Length) vIcon.Sprite = vAtlas.GetSprite(sSprites[pType]);
        // Type 0 gets a sprite but stays hidden, as does a number out of range.
        vIcon.Node.Active = pType is 1 or 2;
    }
}

/// <summary>Starts the hole anew, for developers. The next press counts once the match has worked off the last one.</summary>
public sealed class GolfResetButton : Component
{
    const int cResetMessage = 9001;
    GolfTour? aGolfTour;

    public int aMsgNumber { get; private set; }
    public int aNextNumber { get; private set; }

    protected override void WhenCreated()
    {
        aGolfTour = Node.FindAny<GolfTour>();
        if (!aGolfTour) Logger.LogError("aGolfTour is empty - " + Node.Name);
    }

    public void OnClickResetButton()
    {
        if (aMsgNumber != aNextNumber)
        {
            Logger.Log("OnClickResetButton - not yet");
            return;
        }
        if (!aGolfTour || GolfMessageFactory.GetInstance(cResetMessage) is not { } message) return;
        message.aDoneAction = () => aMsgNumber++;
        // Set before the message goes out, so that the numbers still meet if aDoneAction runs
        // inside OnRecvMsg. From 0 and 0 a press makes 0 and 1, the done action 1 and 1.
        aNextNumber = aMsgNumber + 1;
        Logger.Log("OnClickResetButton - send");
        aGolfTour.OnRecvMsg(message);
    }
}
