// Answers the root path with a fixed text.
var builder = WebApplication.CreateBuilder(args);
var app = builder.Build();
app.MapGet("/", () => "Tee Surge");
// Blocks until shutdown, so map routes before it.
app.Run();
