/*
 * Declares the requests that start, open and test golf boxes. The openings derive from
 * HttpPacketOpenedBox, which adds the box to whatever HttpPacketReward reads, while the rest build
 * on HttpPacket directly.
 */
namespace TeeSurge;

[Route("startbox")]
public class HttpPacketStartBox : HttpPacket
{
    [Form("boxid")] public int vBoxId;
    /// <summary>
    /// The caller supplies this text. A resend repeats the stored form, so it keeps the value of
    /// the first sending.
    /// </summary>
    [Form("utcnow")] public string vUtcNow = "";
    [Key("golfbox", Need.Must)] public GolfBox? vGolfBox;
}

/// <summary>
/// Needs no route, being abstract: the constructor looks up the concrete type. Routes aren't
/// inherited, so a subclass without its own throws InvalidOperationException when created.
/// </summary>
public abstract class HttpPacketOpenedBox : HttpPacketReward
{
    [Key("golfbox", Need.Must)] public GolfBox? vGolfBox;
}

[Route("receivebox")]
public class HttpPacketReceiveBox : HttpPacketOpenedBox
{
    [Form("boxid")] public int vBoxId;
    [Form("utcnow")] public string vUtcNow = "";
}

[Route("immediatelybox")]
public class HttpPacketImmediatelyBox : HttpPacketOpenedBox
{
    [Form("boxid")] public int vBoxId;
    [Form("utcnow")] public string vUtcNow = "";
}

[Route("freebox")]
public class HttpPacketFreeBox : HttpPacketOpenedBox
{
    [Form("utcnow")] public string vUtcNow = "";
}

[Route("pinbox")]
public class HttpPacketPinBox : HttpPacketOpenedBox;

[Route("testbox")]
public class HttpPacketTestBox : HttpPacket
{
    [Key("golfbox", Need.Must)] public GolfBox? vGolfBox;
}

[Route("createordertestbox")]
public class HttpPacketCreateOrderTestBox : HttpPacket
{
    [Form("targetTour")] public int vTargetTour;
    [Key("golfbox", Need.Must)] public GolfBox? vGolfBox;
}

[Route("probtestbox")]
public class HttpPacketProbTestBox : HttpPacket
{
    [Form("startId")] public int vStartId;
    [Form("endId")] public int vEndId;
    [Form("roofCnt")] public int vRoofCnt;
    [Form("fileName")] public string vFileName = "";
}
