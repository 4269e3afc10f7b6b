namespace TeeSurge.Server;

/// <summary>The small texts behind the links of the game.</summary>
static class Pages
{
    static readonly Dictionary<string, (string Title, string Text)> texts = new()
    {
        ["terms"] = ("Terms of use", "The game and its server run on your own machine. Purchases are play money: nothing is ever charged."),
        ["privacy"] = ("Privacy", "Everything the game knows about you lies in its data folder on this machine. Nothing is sent elsewhere. Delete the folder and it is gone."),
        ["withdrawal"] = ("Withdrawal of purchases", "No purchase costs real money, so there is nothing to withdraw from."),
        ["support"] = ("Customer centre", "This game has no staff behind it. If something is stuck, restart the game; its log names what went wrong."),
        ["store"] = ("Tee Surge", "This is where a store would show the game to others. Thank you for telling them!"),
        ["odds"] = ("Odds", "Each bag holds as many cards of every grade as its page in the game says. The cards of a grade go to one to three clubs of the bag's tours, drawn by the weights of the bag. Of the first ten bags that a golfer wins six are green, two blue, one violet and one royal; after that 20, 7, 2 and 1 of every thirty."),
    };

    public static string? Get(string name) => texts.TryGetValue(name, out var page)
        ? $"<!doctype html><meta name=viewport content=\"width=device-width\"><title>{page.Title}</title><body style=\"font:18px/1.5 sans-serif;max-width:40em;margin:2em auto;padding:0 1em\"><h1>{page.Title}</h1><p>{page.Text}</p>"
        : null;
}
