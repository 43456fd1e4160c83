using System.Text.Encodings.Web;
using System.Text.Json;
using Brindle;
using Brindle.Schema;

// Writes what editors have to know about each folder of content: schema CONTENT INTO
var (content, into) = (args[0], args[1]);
var plain = new JsonSerializerOptions { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
Content.Open(content);
var book = new SchemaBook();
Directory.CreateDirectory(into);
foreach (var folder in SchemaBook.Folders) File.WriteAllText(Path.Combine(into, folder + ".json"), book.Of(folder).ToJsonString(plain));
