namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>An event as it travels; who and when are known only to those who receive it.</summary>
    public class EventForm
    {
        [Key("what")] public int What { get; set; }
        [Key("who", Need.Quiet)] public int? Who { get; set; }
        [Key("when", Need.Quiet)] public int? When { get; set; }
        [Key("how", Need.Must)] public JsonObj? How { get; set; }
    }

    /// <summary>What a golfer or his camera did in a turn. In a recording it is a text, "type:who:when:how", whose last part joins the values by "~".</summary>
    public abstract class TurnEvent
    {
        public int aPlayerIdx { get; set; }
        /// <summary>Milliseconds since the turn began.</summary>
        public int aFrame { get; set; }

        internal abstract int What { get; }
        /// <summary>The values of the text form in its order.</summary>
        private protected virtual JsonMembers TextMembers() => Wire.Members(this);

        /// <param name="pReceived">With who and when, as the server passes it on.</param>
        internal EventForm ToForm(bool pReceived)
        {
            JsonObj how = [];
            foreach (var (name, value) in Wire.Members(this)) how[name] = value;
            return new() { What = What, Who = pReceived ? aPlayerIdx : null, When = pReceived ? aFrame : null, How = how };
        }

        private protected void Read(EventForm pForm)
        {
            (aPlayerIdx, aFrame) = (pForm.Who ?? 0, pForm.When ?? 0);
            Wire.Fill(this, pForm.How);
        }

        public string ToText() => $"{What}:{aPlayerIdx}:{aFrame}:{string.Join('~', TextMembers().Select(member => ParseUtil.Text(member.Value)))}";

        private protected void Read(string[] pEventStr)
        {
            var (names, values) = (TextMembers(), pEventStr[3].Split('~'));
            if (values.Length < names.Count) throw new FormatException($"Event {What} has {values.Length} values in place of {names.Count}");
            JsonObj how = [];
            for (var i = 0; i < names.Count; i++) how[names[i].Name] = values[i];
            ReadText(how);
            (aPlayerIdx, aFrame) = ((int)ParseUtil.Strict(pEventStr[1], typeof(int))!, (int)ParseUtil.Strict(pEventStr[2], typeof(int))!);
        }

        private protected virtual void ReadText(JsonObj pHow) => Wire.Fill(this, pHow);
        private protected virtual string ToHowString() => "";
        private protected string Line(Enum pType) => $"Who:{aPlayerIdx}, What:{pType}, When:{aFrame}, How:{ToHowString()}";
    }
}
