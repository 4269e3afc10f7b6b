/*
 * Turns a page name such as "terms" into a complete small HTML document in English or Korean. Get
 * looks the name up in the fixed tables below, picks the language and sets title and text into one
 * string; an unknown name gives null. The tables are only read once they are filled, so calls need
 * no order and change nothing.
 */
namespace TeeSurge.Server;

/// <summary>The small texts behind the links of the game.</summary>
static class Pages
{
    /// <summary>
    /// Names match exactly, case included: "Terms" finds nothing. This table also serves servers
    /// with golfers from elsewhere, for the names that textsAway lacks, so a text here must be true
    /// for them too unless it has its counterpart there.
    /// </summary>
    static readonly Dictionary<string, (Page English, Page Korean)> texts = new()
    {
        ["terms"] = (new("Terms of service", "The game and its server run on your own machine. Purchases are play money: nothing is ever charged."),
            new("이용약관", "게임과 서버는 이용자의 컴퓨터에서 실행됩니다. 구매는 모의 결제이며 요금은 청구되지 않습니다.")),
        ["privacy"] = (new("Privacy", "Everything the game knows about you lies in its data folder on this machine. Nothing is sent elsewhere. Delete the folder and it is gone."),
            new("개인정보 처리방침", "게임이 보관하는 이용자의 정보는 모두 이 컴퓨터의 데이터 폴더에 있습니다. 다른 곳으로 전송되지 않으며, 폴더를 삭제하면 함께 삭제됩니다.")),
        ["withdrawal"] = (new("Withdrawal of purchases", "You can withdraw from a purchase within 7 days if nothing of it was used. Purchases are play money here: nothing was charged, so there is nothing to pay back."),
            new("청약 철회", "사용하지 않은 상품은 구매 후 7일 이내에 청약을 철회할 수 있습니다. 이 게임의 구매는 모의 결제이므로 청구된 금액도, 환불할 금액도 없습니다.")),
        ["support"] = (new("Support", "This game has no staff behind it. If something is stuck, restart the game; its log names what went wrong."),
            new("고객 지원", "이 게임에는 상담원이 없어요. 무언가 멈추면 게임을 다시 시작해 주세요. 무엇이 잘못됐는지는 게임의 로그에 남아요.")),
        ["store"] = (new("Tee Surge", "This is where a store would show the game to others. Thank you for telling them!"),
            new("Tee Surge", "스토어라면 여기에서 게임을 소개했을 거예요. 추천해 주셔서 고마워요!")),
        ["odds"] = (new("Odds", "Each bag holds as many cards of every grade as its page in the game says. The cards of a grade go to one to three clubs of the bag's tours, drawn by the weights of the bag. Of the first ten bags that a golfer wins six are green, two blue, one violet and one royal; after that 20, 7, 2 and 1 of every thirty."),
            new("확률", "가방에는 게임 속 가방 화면에 적힌 만큼 등급별 카드가 들어 있습니다. 같은 등급의 카드는 그 가방의 투어에 속한 클럽 1~3개에 돌아가며, 클럽은 가방마다 정해진 비중에 따라 뽑힙니다. 처음 얻는 가방 10개는 초록 6개, 파랑 2개, 보라 1개, 로열 1개이고, 그 뒤로는 30개마다 각각 20개, 7개, 2개, 1개입니다.")),
    };

    /// <summary>In their place on a server for golfers on other machines.</summary>
    static readonly Dictionary<string, (Page English, Page Korean)> textsAway = new()
    {
        ["terms"] = (new("Terms of use", "This server is run by a person for friends, without any promise. Purchases are play money: nothing is ever charged."),
            new("이용약관", "이 서버는 개인이 친구들을 위해 운영하며 어떤 보증도 하지 않습니다. 구매는 모의 결제이며 요금은 청구되지 않습니다.")),
        ["privacy"] = (new("Privacy", "Your golfer, his matches and what you write in chats lie on the machine of whoever runs this server, who can read them. Others see your golfer's name, his matches and his chats. Delete your account in the game, and its name is gone."),
            new("개인정보 처리방침", "골퍼 정보와 경기 기록, 채팅 내용은 이 서버를 운영하는 사람의 컴퓨터에 저장되며, 운영자가 볼 수 있습니다. 다른 이용자에게는 골퍼의 이름과 경기, 채팅이 보입니다. 게임에서 계정을 삭제하면 이름도 삭제됩니다.")),
    };

    /// <param name="korean">Otherwise in English.</param>
    /// <param name="isAway">Golfers come from other machines.</param>
    public static string? Get(string name, bool korean, bool isAway)
    {
        // With isAway and "privacy" the first lookup succeeds, the second is skipped and both
        // keeps the text from textsAway. With "odds" the first lookup fails and the second fills
        // both from texts. Without isAway the first lookup never runs. Null comes back only when
        // the last table asked lacks the name too.
        if (!(isAway && textsAway.TryGetValue(name, out var both)) && !texts.TryGetValue(name, out both)) return null;
        var page = korean ? both.Korean : both.English;
        // Title and text go in without HTML encoding, so an entry that needs a < or & has to hold
        // it as markup already. The name from the caller is not put into the page. keep-all stops
        // browsers from breaking Korean lines within a word.
        return $"<!doctype html><html lang={(korean ? "ko" : "en")}><meta name=viewport content=\"width=device-width\"><title>{page.Title}</title>"
            + $"<body style=\"font:18px/1.5 sans-serif;max-width:40em;margin:2em auto;padding:0 1em;word-break:keep-all\"><h1>{page.Title}</h1><p>{page.Text}</p>";
    }

    sealed record Page(string Title, string Text);
}
