/*
 * Sends the sign-in type, picture and sharing choices of an account, and receives a target and its
 * open flag. Only the picture's address is converted on the way.
 */
namespace TeeSurge;

/// <summary>How the player signed in and what others may see of the profile.</summary>
[Route("platformprofileinfo")]
public class HttpPacketPlatformProfileInfo : HttpPacket
{
    [Form("target")] public long vAccount;
    [Form("id")] public string vId = "";
    [Form("membershiptype")] public int vMembershipType;
    public string vProfileImageUrl = "";
    /// <summary>
    /// Encodes the address for sending and decodes it when set. Callers use vProfileImageUrl with
    /// the plain address; one that is already encoded would be encoded twice.
    /// </summary>
    [Form("profileimageurl")] internal string WirePicture { get => PictureUrl.Base64Encoding(vProfileImageUrl); set => vProfileImageUrl = PictureUrl.Base64Decoding(value); }
    [Form("profileimagetoggle")] public int vProfileImageToggle;
    [Form("push")] public int vPush = 1;
    [Form("os")] public string vOs = "";
    [Form("wait")] public int vWait = 1;

    [Key("target")] public long vTarget;
    [Key("open")] public int vOpen;
}
