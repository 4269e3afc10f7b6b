/*
 * Checks the HTTP packets of the game's assembly, which reflection finds, so a new packet is
 * tested without being listed. Answers go through JSON and Parse, requests through the members
 * marked with FormAttribute, whose order and spelling are part of what is checked.
 */
namespace TeeSurge.Tests;

public sealed class PacketTests
{
    static IEnumerable<Type> Packets => typeof(HttpPacket).Assembly.GetTypes().Where(t => t.IsSubclassOf(typeof(HttpPacket)) && !t.IsAbstract);

    /// <summary>Each request once there and once back, with nothing filled in.</summary>
    [Fact]
    public void EveryEmptyAnswerReads()
    {
        foreach (var type in Packets)
        {
            var answer = (HttpPacket)Activator.CreateInstance(type)!;
            // This is the one packet that gets a value before the trip: a packed empty text in
            // place of its events.
            if (answer is HttpPacketReplayEventData replay) replay.vEvents = Packed.Pack("");
            var text = Json.Text(Wire.Members(answer));
            var read = (HttpPacket)Activator.CreateInstance(type)!;
            read.Parse((JsonObj)Json.Parse(text)!);
            var form = Wire.Members(read, typeof(FormAttribute));
            Assert.Equal(["gsn", "sessionid"], form.Take(2).Select(field => field.Name));
            JsonObj fields = [];
            // A form carries only text, so each value is turned into text first and Fill has to
            // read it back from that. There is no assertion after it: not throwing is the test.
            foreach (var (name, value) in form) fields[name] = ParseUtil.Text(value);
            Wire.Fill(read, fields, typeof(FormAttribute));
        }
    }

    [Fact]
    public void RoutesAreUnique()
    {
        var routes = Packets.Select(type => HttpPacket.Route(type).Name).ToList();
        // Distinct drops repeats, so two packets with one route make the lists differ in length.
        Assert.Equal(routes.Distinct(), routes);
    }

    [Fact]
    public void FormsKeepTheirOrderAndForms()
    {
        var packet = new HttpPacketBuyRentClub { vGSN = 7, vSessionId = "s", vClubCode = 5, vInAppMetaId = 6 };
        packet.vPurchase.vTransactionId = "t";
        Assert.Equal("gsn=7&sessionid=s&code=5&inappmetaid=6&transaction_id=t&developer_payload=&purchase_token=&pay_id=&platform=android&user_payload=",
            string.Join('&', Wire.Members(packet, typeof(FormAttribute)).Select(field => $"{field.Name}={ParseUtil.Text(field.Value)}")));
        // A list travels as one field with brackets, not as a field for each club.
        Assert.Equal("[3,7,12]", Wire.Members(new HttpPacketAddGolfBag { vClubs = [3, 7, 12] }, typeof(FormAttribute))[^1].Value);
    }
}
